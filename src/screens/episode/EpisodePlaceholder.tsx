import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { Placeholder } from '@/ui_kit/Placeholder';

/** Where the episode and its first reviews will be. */
export const EpisodePlaceholder = () => (
  <View aria-busy aria-label="Loading the episode" role="status" style={styles.page}>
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
    <ReviewPlaceholders />
  </View>
);

export const ReviewPlaceholders = () =>
  ['1', '2', '3'].map((row) => (
    <View key={row} style={styles.row}>
      <Placeholder height={50} radius={25} width={50} />
      <View style={styles.texts}>
        <Placeholder width="90%" />
        <Placeholder width="80%" />
      </View>
    </View>
  ));

const styles = StyleSheet.create({
  page: { flex: 1, gap: CorValues.padding, overflow: 'hidden', padding: CorValues.padding },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 10 },
  centred: { alignSelf: 'center' },
  stars: { marginTop: 10 },
});
