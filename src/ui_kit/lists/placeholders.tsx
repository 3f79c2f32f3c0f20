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

interface RowPlaceholdersProps {
  count?: number;
  /** The picture's size, in points. */
  size?: number;
  /** For pictures of people. */
  isRound?: boolean;
  /** A square at the end of each row. */
  hasMark?: boolean;
  rowStyle?: StyleProp<ViewStyle>;
}

/** Placeholder rows of a picture and two lines each. */
export const RowPlaceholders = ({
  count = 12,
  size = 50,
  isRound = false,
  hasMark = false,
  rowStyle,
}: RowPlaceholdersProps) => (
  <Placeholders count={count}>
    <View style={[styles.row, rowStyle]}>
      <Placeholder height={size} radius={isRound ? size / 2 : undefined} width={size} />
      <View style={styles.texts}>
        <Placeholder width="85%" />
        <Placeholder height={14} width="55%" />
      </View>
      {hasMark && <Placeholder height={35} width={35} />}
    </View>
  </Placeholders>
);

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
