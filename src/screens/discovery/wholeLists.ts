import { images } from '@/ui_kit/images/images';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { groupRows } from './looks/groupLooks';
import { personRows } from './looks/peopleLooks';
import { datedEpisodeRows } from './looks/podcastLooks';
import { storedLists } from './storedLists';
import { wholeListPage } from './WholeListPage';

const friends = images['final-images/friends-listened.png'];

const people = { picture: friends, look: personRows({ shows: 'handle' }) };
const groups = { picture: sharedPictures.group, look: groupRows('listed'), isLong: true };

export const JustForYouPage = wholeListPage({
  heading: 'Just for you',
  picture: friends,
  list: storedLists.podcasts.justForYou,
  look: datedEpisodeRows,
});

export const FollowThemBackPage = wholeListPage({
  ...people,
  heading: 'Follow them back',
  list: storedLists.people.followers,
});

export const FeaturedPodcastersPage = wholeListPage({
  ...people,
  heading: "We're excited about",
  list: storedLists.people.featured,
});

export const PeopleWhoLikeWhatYouLikePage = wholeListPage({
  ...people,
  heading: 'People who like what you like',
  isLong: true,
  list: storedLists.people.alike,
});

export const FriendsOfFriendsPage = wholeListPage({
  ...people,
  heading: 'People you may know',
  list: storedLists.people.friendsOfFriends,
  look: personRows({ shows: 'bio' }),
});

export const GroupsWithTheMostMembersPage = wholeListPage({
  ...groups,
  heading: 'Groups with the most members',
  list: storedLists.groups.largest,
});

export const NewlyCreatedGroupsPage = wholeListPage({
  ...groups,
  heading: 'Newly created groups',
  list: storedLists.groups.newest,
});

export const MostActiveGroupsPage = wholeListPage({
  ...groups,
  heading: 'Most active groups',
  list: storedLists.groups.mostActive,
});

export const DiscoverTheseGroupsPage = wholeListPage({
  ...groups,
  heading: 'Discover these groups',
  list: storedLists.groups.toDiscover,
});
