import { Fragment, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { CorValues } from '@/core/theme';
import { Placeholder } from '../loading/Placeholder';
import { coverWidth, tileWidth } from '../tiles/CoverTile';
import { TileGrid } from '../tiles/TileGrid';

interface Props {
  count?: number;
  /** For screen readers. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  /** The placeholder shapes of one row. */
  children: ReactNode;
}

const repeat = (count: number, shapes: ReactNode) =>
  // biome-ignore lint/suspicious/noArrayIndexKey: the copies are identical
  Array.from({ length: count }, (_, index) => <Fragment key={index}>{shapes}</Fragment>);

/** Repeats placeholder shapes `count` times, and announces them to screen readers as loading. */
export const Placeholders = ({ count = 1, label = 'Loading', style, children }: Props) => (
  <View aria-busy aria-label={label} role="status" style={style}>
    {repeat(count, children)}
  </View>
);

interface RowsProps {
  count?: number;
  /** The shape at the end of each row. */
  end?: 'button' | 'mark';
  /** The picture's size, in points. */
  size?: number;
  rowStyle?: StyleProp<ViewStyle>;
}

const ends = {
  button: <Placeholder height={40} radius={20} width={90} />,
  mark: <Placeholder height={35} width={35} />,
};

const Rows = ({
  count = 12,
  end,
  size = 50,
  rowStyle,
  isRound,
}: RowsProps & { isRound?: true }) => (
  <Placeholders count={count}>
    <View style={[styles.row, rowStyle]}>
      <Placeholder height={size} radius={isRound && size / 2} width={size} />
      <View style={styles.texts}>
        <Placeholder width="85%" />
        <Placeholder height={14} width="55%" />
      </View>
      {end && ends[end]}
    </View>
  </Placeholders>
);

/** Placeholder rows for people: a round picture and two lines each. */
export const PersonPlaceholders = (props: RowsProps) => <Rows {...props} isRound />;

/** Placeholder rows for shows, episodes, lists or groups: a square picture and two lines each. */
export const CoverPlaceholders = (props: RowsProps) => <Rows {...props} />;

/** Placeholders for cover tiles, three per row. */
export function TilePlaceholders({ count = 9 }: { count?: number }) {
  const cover = getPercentageWidth(coverWidth);
  const tile = (
    <View style={[styles.tile, { width: getPercentageWidth(tileWidth) }]}>
      <Placeholder height={cover} width={cover} />
      <Placeholder height={14} width={getPercentageWidth(20)} />
    </View>
  );
  return (
    <Placeholders>
      <TileGrid>{repeat(count, tile)}</TileGrid>
    </Placeholders>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
  texts: { flex: 1, gap: 8 },
  tile: { alignItems: 'center', gap: 8, marginBottom: 24 },
});
