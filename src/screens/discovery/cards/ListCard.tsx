import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName } from '@/core/navigation/routes';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { Carousel, CarouselPlaceholder } from '@/ui_kit/lists/Carousel';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { LoadFailed } from '@/ui_kit/loading/LoadFailed';
import { hasFailed, isPending } from '@/ui_kit/loading/LoadStatus';
import type { Look } from '../looks/Look';
import { type StoredList, useStoredList } from '../storedLists';
import { type CardProps, Section } from './Section';

interface Card<Row> {
  heading: string;
  /** Truncates the heading to one line. */
  isOneLine?: boolean;
  link?: [title: 'View all' | 'View more', page: RouteName];
  list: StoredList<Row>;
  look: Look<Row>;
  /** The maximum number of entries to show. Omit to show all. */
  most?: number;
  /**
   * When to show the card although it has no entries; "whileLoading" by default. Use "never" for a
   * card whose height can't be predicted.
   */
  withoutEntries?: 'whileLoading' | 'always' | 'never';
  /** After a failure, hides the entries of an earlier load. */
  clearsOnFailure?: boolean;
}

/** What a card shows below its heading. A card with nothing to show has no heading either. */
type Content = 'nothing' | 'error' | 'placeholder' | 'entries';

/** Creates a card component from its configuration. */
export function listCard<Row>(card: Card<Row>) {
  return (props: CardProps) => <ListCard {...card} {...props} />;
}

function ListCard<Row>(props: Card<Row> & CardProps) {
  const { heading, isOneLine, link, list, look, most, navigation } = props;
  const { withoutEntries = 'whileLoading', clearsOnFailure, isDue, isErrorShown } = props;
  const { rows, loadStatus } = useStoredList(list);
  const [height, setHeight] = useState(0);
  const isLoading = isDue || isPending(loadStatus);
  const isFailed = !isLoading && hasFailed(loadStatus);
  const available = isFailed && clearsOnFailure ? [] : rows;
  const entries = (look.isShown ? available.filter(look.isShown) : available).slice(0, most);

  const chooseContent = (): Content => {
    const hasRows = available.length > 0;
    if (isLoading) return hasRows || withoutEntries !== 'never' ? 'placeholder' : 'nothing';
    if (isFailed && entries.length === 0 && !isErrorShown) return 'error';
    return hasRows || withoutEntries === 'always' ? 'entries' : 'nothing';
  };
  const content = chooseContent();
  if (content === 'nothing') return null;

  const placeholder = look.isCarousel ? (
    <CarouselPlaceholder tile={look.placeholder} />
  ) : (
    // A refresh most likely returns as many entries as before.
    <Placeholders count={entries.length || (most ?? 1)}>{look.placeholder}</Placeholders>
  );
  const renderEntry = (row: Row) => look.renderEntry(row, navigation);
  const shownEntries = look.isCarousel ? (
    <Carousel items={entries} keyOf={look.keyOf} renderItem={renderEntry} />
  ) : (
    entries.map((row) => <Fragment key={look.keyOf(row)}>{renderEntry(row)}</Fragment>)
  );
  const error = (
    <LoadFailed
      onRetry={loadStatus.tryAgain}
      reason={loadStatus.reason}
      // Keeps the height of the placeholder that it replaces, so the cards below don't shift.
      style={[styles.failure, { minHeight: height }]}
      title="This could not be loaded."
    />
  );

  return (
    <Section
      lines={isOneLine ? 1 : 2}
      link={
        link && {
          title: link[0],
          isBold: link[0] === 'View more',
          onPress: () => AppManager.gotoPage(link[1], {}, false, navigation),
        }
      }
      title={heading}
    >
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        {{ error, placeholder, entries: shownEntries }[content]}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  failure: {
    backgroundColor: colours.backgroundGrey,
    borderRadius: 8,
    justifyContent: 'center',
    marginHorizontal: CorValues.padding,
    padding: 12,
  },
});
