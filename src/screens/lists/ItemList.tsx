import type { ComponentProps } from 'react';
import { type ImageRequireSource, StyleSheet } from 'react-native';
import { keyOfItem } from '@/server/caches/useCachedItems';
import { EmptyStatePanel } from '@/ui_kit/lists/EmptyStatePanel';
import { RowPlaceholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import type { ListItem } from './items';
import type { useListItems } from './useOpenList';

const microphone: ImageRequireSource = require('../../../final-assets/images/microphone-grey.png');

interface Props
  extends Pick<
    ComponentProps<typeof RowList<ListItem>>,
    'renderRow' | 'header' | 'footer' | 'hasFields' | 'onScrollHandler'
  > {
  items: ReturnType<typeof useListItems>;
}

export const ItemPlaceholders = () => (
  <RowPlaceholders count={6} hasMark rowStyle={styles.placeholder} size={64} />
);

/** The items of the open list, below the page's `header`. */
export const ItemList = ({ items, ...list }: Props) => (
  <RowList
    {...list}
    loadStatus={items}
    empty={
      <EmptyStatePanel
        heading="You don't have anything in your list yet."
        imageSource={microphone}
      />
    }
    failure="The items of this list could not be loaded."
    keyOf={keyOfItem}
    loadMoreThreshold={800}
    placeholder={<ItemPlaceholders />}
    rows={items.rows}
  />
);

const styles = StyleSheet.create({ placeholder: { gap: 16 } });
