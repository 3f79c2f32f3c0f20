import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { Placeholders, RowPlaceholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';

/** The loading skeleton of the episode and its first reviews. */
export const EpisodePlaceholder = () => (
  <Placeholders label="Loading the episode" style={styles.page}>
    <View style={styles.row}>
      <Placeholder height={92} radius={6} width={92} />
      <View style={styles.texts}>
        <Placeholder height={22} width="90%" />
        <Placeholder height={22} width="60%" />
        <Placeholder width="50%" />
      </View>
    </View>
    <Placeholder height={50} width="90%" />
    <Placeholder height={15} width="30%" />
    <Placeholder height={40} radius={32} style={styles.centred} width="55%" />
    <Placeholder height={22} style={styles.stars} width="50%" />
    <Placeholder height={27} width="80%" />
    <Placeholder height={44} />
    <RowPlaceholders isRound count={3} rowStyle={styles.review} />
  </Placeholders>
);

const styles = StyleSheet.create({
  page: { flex: 1, gap: CorValues.padding, overflow: 'hidden', padding: CorValues.padding },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 10 },
  centred: { alignSelf: 'center' },
  review: { marginHorizontal: 0 },
  stars: { marginTop: 10 },
});
