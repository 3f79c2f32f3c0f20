import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { gotoPage } from '@/core/navigation';
import { CorValues, colours } from '@/core/theme';
import { Carousel, CarouselPlaceholder } from '@/ui_kit/lists/Carousel';
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { type Course, hasFailed, isUnderWay } from '@/ui_kit/loading/Course';
import type { Look } from './Look';
import { type CardProps, Section } from './Section';
import { type StoredList, useStoredList } from './storedLists';

type WholePage =
  | 'DiscoverTheseGroupsPage'
  | 'FeaturedPodcastersPage'
  | 'FollowThemBackPage'
  | 'FriendsOfFriendsPage'
  | 'GroupsWithTheMostMembersPage'
  | 'JustForYouPage'
  | 'MostActiveGroupsPage'
  | 'MostPopularPodcastersPage'
  | 'NewlyCreatedGroupsPage'
  | 'PeopleWhoLikeWhatYouLikePage'
  | 'PeopleWithTheMostListensPage'
  | 'PeopleWithTheMostReviewsPage'
  | 'SonaveraTop100Page'
  | 'TopEpisodesPage'
  | 'TopShowsByCategoryPage'
  | 'YourFriendsListenedToPage';

interface Card<Row> {
  heading: string;
  /** The heading is cut short before it takes a second line. */
  isOneLine?: boolean;
  link?: [title: 'View all' | 'View more', page: WholePage];
  list: StoredList<Row>;
  look: Look<Row>;
  /** Of the list's first entries; all when left out. */
  most?: number;
  /**
   * When it is there without entries: while they are on their way, as a rule. One whose height can't be
   * foreseen waits for them.
   */
  withoutEntries?: 'whileLoading' | 'always' | 'never';
  /** After a failure, what an earlier load has brought is no longer shown. */
  dropsOld?: boolean;
}

/** The card for a row of the tables of cards. */
export function listCard<Row>(card: Card<Row>) {
  return (props: CardProps) => <ListCard {...card} {...props} />;
}

function ListCard<Row>(props: Card<Row> & CardProps) {
  const { heading, isOneLine, link, list, look, most, navigation } = props;
  const { withoutEntries = 'whileLoading', dropsOld, isDue, isFailureSaid } = props;
  const { rows, course } = useStoredList(list);
  const isLoading = isDue || isUnderWay(course);
  const isFailed = !isLoading && hasFailed(course);
  const shown = look.isShown ? rows.filter(look.isShown) : rows;
  const entries = isFailed && dropsOld ? [] : shown.slice(0, most);
  const saysFailure = isFailed && entries.length === 0 && !isFailureSaid;

  const isAwaited = withoutEntries === 'always' || (withoutEntries === 'whileLoading' && isLoading);
  if (entries.length === 0 && !isAwaited && !saysFailure) return null;

  const placeholder = look.isCarousel ? (
    <CarouselPlaceholder tile={look.placeholder} />
  ) : (
    // On a refresh there will most likely be as many as there were.
    <Placeholders count={entries.length || (most ?? 1)}>{look.placeholder}</Placeholders>
  );
  const draw = (row: Row) => look.draw(row, navigation);
  const drawn = look.isCarousel ? (
    <Carousel items={entries} keyOf={look.keyOf} renderItem={draw} />
  ) : (
    entries.map((row) => <Fragment key={look.keyOf(row)}>{draw(row)}</Fragment>)
  );

  return (
    <Section
      lines={isOneLine ? 1 : 2}
      link={
        link && {
          title: link[0],
          isBold: link[0] === 'View more',
          onPress: () => gotoPage(link[1], {}, false, navigation),
        }
      }
      title={heading}
    >
      {saysFailure ? (
        <Failure course={course}>{placeholder}</Failure>
      ) : isLoading ? (
        placeholder
      ) : (
        drawn
      )}
    </Section>
  );
}

/** Takes the room of the placeholder that it follows, so the cards below stay where they are. */
const Failure = ({ course, children }: { course: Course; children: ReactNode }) => (
  <View style={styles.room}>
    <View aria-hidden style={styles.unseen}>
      {children}
    </View>
    <LoadFailed
      onRetry={course.tryAgain}
      reason={course.reason}
      style={styles.failure}
      title="This could not be loaded."
    />
  </View>
);

const styles = StyleSheet.create({
  room: { minHeight: 190 },
  unseen: { opacity: 0 },
  failure: {
    backgroundColor: colours.backgroundGrey,
    borderRadius: 8,
    bottom: 4,
    justifyContent: 'center',
    left: CorValues.padding,
    padding: 12,
    position: 'absolute',
    right: CorValues.padding,
    top: 4,
  },
});
