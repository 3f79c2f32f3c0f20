import { type DimensionValue, StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';

const Row = ({ bars }: { bars: DimensionValue[] }) => (
  <View style={styles.row}>
    <Placeholder height={50} radius={25} width={50} />
    <View style={styles.bars}>
      {bars.map((width) => (
        <Placeholder height={15} key={String(width)} width={width} />
      ))}
    </View>
  </View>
);

export const ListenerPlaceholders = ({ count }: { count: number }) => (
  <Placeholders count={count}>
    <Row bars={['90%', '80%']} />
  </Placeholders>
);

/** Shown while the first page loads. */
export const FirstListenerPlaceholders = () => (
  <>
    <Row bars={['50%']} />
    <ListenerPlaceholders count={11} />
  </>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: CorValues.padding,
    paddingVertical: 12,
  },
  bars: { flex: 1, gap: 8 },
});
