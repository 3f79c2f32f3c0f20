import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { CorValues } from '@/core/theme';
import { coverWidth, tileWidth } from './CoverTile';

/** A grid of three tiles per row, whose outer covers line up with the page's text margins. */
export function TileGrid({ children }: { children: ReactNode }) {
  const marginHorizontal = CorValues.padding - getPercentageWidth((tileWidth - coverWidth) / 2);
  const room = getPercentageWidth(100 - 3 * tileWidth) - 2 * marginHorizontal;
  return (
    <View style={[styles.grid, { columnGap: Math.floor(room / 2), marginHorizontal }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ grid: { flexDirection: 'row', flexWrap: 'wrap' } });
