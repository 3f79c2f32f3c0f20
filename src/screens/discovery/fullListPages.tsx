/*
 * Creates the pages that show a whole list, each from a small configuration. The pages for people
 * and groups spread a shared base and add their heading and list. fullListPage binds the
 * configuration to a component that needs only navigation; when rendered, this component reads the
 * rows and load status of its list and passes them to RowList, with the look deciding how a row is
 * drawn.
 */
import { StyleSheet } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { CorValues } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import type { PictureSource } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { groupRows } from './looks/groupLooks';
import type { Look } from './looks/Look';
import { personRows } from './looks/peopleLooks';
import { datedEpisodeRows } from './looks/podcastLooks';
import { type StoredList, storedLists, useStoredList } from './storedLists';

const friends = images['final-images/friends-listened.png'];

const people = { picture: friends, look: personRows({ shows: 'handle' }) };
/**
 * All group pages get the header for long headings from here, even for short ones such as "Newly
 * created groups".
 */
const groups = { picture: sharedPictures.group, look: groupRows('listed'), isLong: true };

export const JustForYouPage = fullListPage({
  heading: 'Just for you',
  picture: friends,
  list: storedLists.podcasts.justForYou,
  look: datedEpisodeRows,
});

export const FollowThemBackPage = fullListPage({
  ...people,
  heading: 'Follow them back',
  list: storedLists.people.followers,
});

export const FeaturedPodcastersPage = fullListPage({
  ...people,
  heading: "We're excited about",
  list: storedLists.people.featured,
});

/**
 * The only page for people with a heading of two lines, so isLong is set here and not in the
 * shared base.
 */
export const PeopleWhoLikeWhatYouLikePage = fullListPage({
  ...people,
  heading: 'People who like what you like',
  isLong: true,
  list: storedLists.people.alike,
});

/**
 * The look must come after the spread, where it replaces the one that shows the handle. Placed
 * before, it would be overwritten.
 */
export const FriendsOfFriendsPage = fullListPage({
  ...people,
  heading: 'People you may know',
  list: storedLists.people.friendsOfFriends,
  look: personRows({ shows: 'bio' }),
});

export const GroupsWithTheMostMembersPage = fullListPage({
  ...groups,
  heading: 'Groups with the most members',
  list: storedLists.groups.largest,
});

export const NewlyCreatedGroupsPage = fullListPage({
  ...groups,
  heading: 'Newly created groups',
  list: storedLists.groups.newest,
});

export const MostActiveGroupsPage = fullListPage({
  ...groups,
  heading: 'Most active groups',
  list: storedLists.groups.mostActive,
});

export const DiscoverTheseGroupsPage = fullListPage({
  ...groups,
  heading: 'Discover these groups',
  list: storedLists.groups.toDiscover,
});

interface FullList<Row> {
  heading: string;
  /** The heading takes two lines. */
  isLong?: boolean;
  picture: PictureSource;
  /**
   * Shares its Row type with the look, so a list of groups with a look for people doesn't compile.
   */
  list: StoredList<Row>;
  look: Look<Row>;
}

interface Props {
  navigation: NavigationHandle;
}

/**
 * Must stay a function declaration: it is hoisted, so the constants above can call it while the
 * module loads. As a const it would throw there.
 */
function fullListPage<Row>(page: FullList<Row>) {
  return ({ navigation }: Props) => <FullListPage {...page} navigation={navigation} />;
}

/** The full list that a card previews. Shows the rows that the Search tab has loaded. */
function FullListPage<Row>(props: FullList<Row> & Props) {
  // With isLong the header gets 65% of the width, so that a long heading wraps; otherwise no width
  // is passed.
  const { heading, isLong, picture, list, look, navigation } = props;
  // The rows are passed on whole. Where a card with a limit of 3 previews three of 20 groups, the
  // page gets all 20, and look.isShown isn't applied.
  const { rows, loadStatus } = useStoredList(list);
  return (
    <PageContainer>
      <SmallImageHeader
        hasRule
        headerWidth={isLong ? '65%' : undefined}
        heading={heading}
        imageSource={picture}
        navigation={navigation}
      />
      <RowList
        loadStatus={loadStatus}
        empty={null}
        failure="This list could not be loaded."
        keyOf={look.keyOf}
        listContainerStyles={styles.rows}
        placeholder={<Placeholders count={10}>{look.placeholder}</Placeholders>}
        renderRow={(row) => look.renderEntry(row, navigation)}
        rows={rows}
      />
    </PageContainer>
  );
}

/**
 * Can stand below the pages because it is read only when one renders, after the module has loaded.
 */
const styles = StyleSheet.create({
  rows: { paddingVertical: CorValues.halfPadding },
});
