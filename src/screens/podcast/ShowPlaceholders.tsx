import { StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { headStyles } from './headStyles';

export const HeaderPlaceholder = () => (
  <Placeholders label="Loading the podcast">
    <View style={headStyles.band}>
      <View style={headStyles.identity}>
        <Placeholder height={120} radius={5} style={styles.cover} width={120} />
        <View style={styles.titles}>
          <Placeholder height={26} width="80%" />
          <Placeholder width="55%" />
          <Placeholder height={24} width="35%" />
        </View>
      </View>
    </View>
    <View style={styles.body}>
      <Placeholder height={38} />
      <View style={styles.ends}>
        <Placeholder width="35%" />
        <Placeholder height={22} radius={11} width="30%" />
      </View>
      <View style={styles.ends}>
        <Placeholder height={40} radius={20} width="48%" />
        <Placeholder height={40} radius={20} width="48%" />
      </View>
      <Placeholder height={44} />
      <View style={styles.ends}>
        <Placeholder width="30%" />
        <Placeholder width="35%" />
      </View>
    </View>
  </Placeholders>
);

export const EpisodePlaceholders = () => (
  <Placeholders count={5} label="Loading episodes">
    <View style={styles.card}>
      <View style={styles.cardTop}>
        <Placeholder height={70} width={70} />
        <View style={styles.cardTexts}>
          <Placeholder />
          <View style={styles.controls}>
            <Placeholder height={40} radius={20} width={40} />
            <Placeholder style={styles.line} width="80%" />
          </View>
        </View>
      </View>
      <Placeholder height={35} width="95%" />
    </View>
  </Placeholders>
);

const { padding } = CorValues;

const styles = StyleSheet.create({
  cover: { marginTop: -10 },
  titles: { flex: 1, gap: 10, paddingTop: 10 },
  body: { gap: 16, paddingHorizontal: padding },
  ends: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  card: {
    borderColor: colours.sectionBorderColor,
    borderRadius: CorValues.borderRadius,
    borderWidth: 1,
    gap: 12,
    marginHorizontal: 15,
    marginVertical: 10,
    padding: 15,
  },
  cardTop: { flexDirection: 'row', gap: 12 },
  cardTexts: { flex: 1, gap: 10 },
  controls: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  line: { flexShrink: 1 },
});
