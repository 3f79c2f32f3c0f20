import type { HomeTabRoute } from '../src/core/navigation/homeTabs';
import { type RouteParams, routes } from '../src/core/navigation/routes';

// Records from the demo service's seeded data, for a session signed in as Dana.
const email = 'dana@sonavera.example';
const omar = 2;
/** A podcaster, the host of `podcastID`. */
const lena = 4;
const podcastID = 1;
const episodeID = 1004;
/** A group in which Dana is an admin. */
const groupID = 301;
/** One of Dana's lists. */
const playlistID = 501;
const commentID = 22389;
const discussionID = 60001;
const post = {
  id: 11532,
  review_text: 'I learned three things and forgot my stop.',
  user_data: { id: 1 },
  comment_data: { comment_count: 45 },
};
/** A placeholder for the demo service's URL, which is known only once the service runs. */
export const placeholderOrigin = 'http://service.example';
const cover = `${placeholderOrigin}/sonavera-media/covers/1.png`;
const episode = {
  id: episodeID,
  image: cover,
  title: 'The last bus to my grandmother’s door',
  audio_length: 51 * 60,
  podcast_data: { id: podcastID, title: 'The Long Way Home' },
};
const directoryShow = {
  itunesID: 700000001,
  title: 'The Long Way Home',
  artist: 'Lena Voss',
  image: cover,
};

export type StopParams = RouteParams & Record<HomeTabRoute, Record<string, never>>;
export type Stop = keyof StopParams;

/** Every home tab and route, with the params that the route smoke tests open it with. */
export const stops: StopParams = {
  Feed: {},
  Library: {},
  Search: {},
  Alerts: {},
  Profile: {},

  // The start and the home tabs
  SplashPage: {},
  TabControllerPage: {},

  // Signing up and in
  IntroductionPage: {},
  UserWelcomePage: {},
  GroupWelcomePage: {},
  CreateProfilePage: {},
  NotificationsCheckPage: {},
  SignIn: { email },
  ForgotPasswordPage: { email },
  InstructionsSent: { email },
  Legal: { initial: 'terms' },
  SelectInfluencersPage: {},

  // Shows and episodes
  PodcastDetailsPage: { podcastID },
  EpisodeDetailsPage: { episodeID },

  // Listeners and their reviews
  FriendListensPage: { episodeID, listenCount: 45 },
  ReviewMainPage: { episodeID },
  ReviewTagsPage: { episodeData: episode, fields: { rating: 4, review: 'Lovely.' } },
  ReviewPostedPage: {},

  // Single reviews
  ReviewInfoPage: { feedItemID: post.id },
  UserReviewsPage: { feedItem: { episode: episodeID, episode_data: episode } },

  // Alerts
  EpisodesPage: {},
  LatestGroupActivityPage: { latestNotificationNum: 3 },
  GroupRequestPage: { requestCount: 2 },

  // Follow requests
  FollowRequestsPage: {},

  // Posts
  SingleFeedPage: { feedItemID: post.id },
  LikesPage: { feedID: post.id, numOfLikes: 3 },

  // The feed
  FeedFilterPage: { selectingFeedTags: ['comedy'] },

  // Comments
  UserCommentsPage: { feedItem: post },

  // Writing posts
  ShareToFeedAddNotePage: { episodeID },
  GroupSearchToPostPage: { episodeID },
  GroupPostAddNotePage: { episodeID, selectedItemID: groupID },
  RecommendUsersPage: { episodeID },
  RecommendAddNotePage: { episodeID, seletedUserIDsArray: [omar] },
  EditFeedPage: {
    feedPostDetails: { ...post, itemType: 'episode', review_star_rating: 4, episodeID: 1121 },
    feedLocation: 'feed_following',
  },
  EditFeedPostPage: { feedPostDetails: post },

  // Mentions
  TaggedCommentPage: { commentID },
  TaggedDiscussionPage: { discussionID },
  TaggedThoughtPage: { feedItemID: post.id },

  // Profiles
  UserProfilePage: { userID: lena },

  // Followers and friends
  FollowersPage: { isFollowers: true },
  AddFollowersPage: { userIDArray: [omar, lena], followersSource: 'Contacts' },
  NoFollowersPage: {},

  // Blocking and reporting
  BlockUserPage: { userID: omar, userDetails: { first_name: 'Omar', last_name: 'Reyes' } },
  BlockedUsersPage: {},
  ReportUserPage: { userID: omar, itemID: omar, itemType: 'user' },

  // Groups
  GroupPage: { groupID },
  GroupMembersPage: { groupId: groupID, memberCount: 30, isUserMember: true },
  AddGroupAdminPage: { groupId: groupID },
  EditGroupPage: { groupID },
  InviteFriendsPage: { groupID },

  // The library
  AllContinueListensPage: {},
  AllBookmarksPage: {},
  AllLatestEpisodesPage: {},
  AllMyShowsPage: {},
  AllRecommendationsPage: {},
  AllToReviewEpisodesPage: {},
  AllReviewedEpisodesPage: {},
  AllDownloadsPage: {},
  ImportSubscriptionsPage: {},

  // Lists
  ListDetailsPage: { playlistID },
  ListAddPage: { playlistID },
  ListEditPage: { playlistID },

  // Search
  SearchViewAllPage: {
    searchInput: 'long',
    podcastResultsMode: 'podcast',
    podcastResults: [directoryShow],
    episodeTitleResults: [],
    episodeDescriptionResults: [],
  },

  // The grid of episodes
  AllEpisodesPage: {
    episodesToLoad: 'getPodcasterLatestEpisodeIDs',
    pageTitle: 'All podcaster episodes',
    userID: lena,
    onPress: () => {},
  },

  // Shows by category
  AllPodcastCategoriesPage: {},
  DiscoverPodcastsPage: { currentTag: 'comedy' },

  // Charts
  SonaveraTop100Page: {},
  TopEpisodesPage: {},
  TopShowsByCategoryPage: {},
  SingleCategoryPage: { categoryKey: 'comedy' },

  // Charts of people
  MostPopularPodcastersPage: {},
  PeopleWithTheMostReviewsPage: {},
  PeopleWithTheMostListensPage: {},

  // Discovering people
  SelectFriendsOfFriendsPage: {},
  FriendsOfFriendsPage: {},
  FeaturedPodcastersPage: {},
  PeopleWhoLikeWhatYouLikePage: {},
  FollowThemBackPage: {},

  // Discovering episodes
  JustForYouPage: {},
  YourFriendsListenedToPage: {},

  // Discovering groups
  GroupsWithTheMostMembersPage: {},
  NewlyCreatedGroupsPage: {},
  MostActiveGroupsPage: {},
  DiscoverTheseGroupsPage: {},

  // Editing the profile
  EditProfilePage: {},

  // Claiming a show
  ClaimSearchPage: { editProfile: true },
  VerifyPodcastPage: { podcastDetails: directoryShow },
  VerificationSentPage: { podcastDetails: directoryShow },

  // Tips
  TipJarForm: { selectedService: 'Patreon' },

  // Settings
  SettingsPage: {},
  ChangePasswordPage: {},
  NewPasswordPage: { oldPassword: 'sonavera-demo' },
  DefaultPagePage: { pageTitle: 'Change password' },
};

const signedOutRoutes = Object.entries(routes)
  .filter(([, { stacks }]) => !stacks.includes('Home'))
  .map(([name]) => name);

const all = Object.keys(stops) as Stop[];
export const signedOutStops = all.filter((stop) => signedOutRoutes.includes(stop));
export const signedInStops = all.filter((stop) => !signedOutRoutes.includes(stop));

const redirects: Partial<Record<Stop, Stop>> = {
  SplashPage: 'IntroductionPage',
  TabControllerPage: 'Search',
};

/** The test id of the page that is visible once a stop has been opened. */
export const pageIDOf = (stop: Stop) => `page-${redirects[stop] ?? stop}`;
