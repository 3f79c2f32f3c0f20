import type { ComponentProps } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { overBackdrop, PullBackdrop } from '@/ui_kit/lists/PullBackdrop';
import { RowList } from '@/ui_kit/lists/RowList';
import type { Scrolling } from './views';

type Props<Row> = Scrolling & Omit<ComponentProps<typeof RowList<Row>>, 'header'>;

/** A list of cards that scrolls together with the profile's header. */
export function ProfileList<Row>({ header, headerColour, onScroll, ...list }: Props<Row>) {
  return (
    <RowList
      {...list}
      header={
        <View style={styles.header}>
          <PullBackdrop colour={headerColour} />
          {header}
        </View>
      }
      listContainerStyles={styles.cards}
      onScrollHandler={onScroll}
      refreshControlStyles={overBackdrop(headerColour, list.loadStatus.state === 'refreshing')}
    />
  );
}

interface NoCardsProps {
  picture: ImageRequireSource;
  heading: string;
  /** The create button, shown on the user's own profile only. */
  create?: { title: string; onPress: () => void };
}

export const NoCards = ({ picture, heading, create }: NoCardsProps) => (
  <EmptyState
    action={create && { ...create, icon: sharedPictures.add }}
    big
    heading={heading}
    imageSource={picture}
    isQuiet
  />
);

const styles = StyleSheet.create({
  header: { paddingBottom: CorValues.halfPadding },
  cards: { paddingBottom: CorValues.halfPadding },
});
