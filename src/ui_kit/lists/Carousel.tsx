import type { ReactElement } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { CorValues } from '@/core/theme';
import { Placeholders } from './placeholders';

interface Props<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => number | string;
  renderItem: (item: Item) => ReactElement;
}

/** A horizontal list of tiles, rendered ten at a time. */
export function Carousel<Item>({ items, keyOf, renderItem }: Props<Item>) {
  return (
    <FlatList
      contentContainerStyle={styles.tiles}
      data={items}
      horizontal
      keyboardShouldPersistTaps="handled"
      keyExtractor={(item) => String(keyOf(item))}
      renderItem={({ item }) => renderItem(item)}
      showsHorizontalScrollIndicator={false}
      windowSize={5}
    />
  );
}

/** A carousel's loading placeholder: `tile`, repeated. */
export const CarouselPlaceholder = ({ tile }: { tile: ReactElement }) => (
  <Placeholders count={4} style={[styles.tiles, styles.standing]}>
    {tile}
  </Placeholders>
);

const styles = StyleSheet.create({
  tiles: { gap: 12, paddingHorizontal: CorValues.padding, paddingVertical: 4 },
  standing: { flexDirection: 'row', overflow: 'hidden' },
});
