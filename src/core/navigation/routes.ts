import type { ReactNode } from 'react';
import type * as Takes from './params';
import { both, byKey, home, onboarding, type ParamsOf, takes } from './routeRow';

/**
 * Every route: its stack, its key in `navigablePages` and its params. Navigation calls and page props
 * get their types from this table. The pages marked "unreachable" are complete, but no control leads
 * to them yet.
 */
export const routes = {
  // The start and the home tabs
  SplashPage: onboarding('splash'),
  TabControllerPage: home('tabController'),

  // Signing up and in
  IntroductionPage: onboarding('introduction'),
  UserWelcomePage: onboarding('userWelcomePage'),
  GroupWelcomePage: onboarding('groupsWelcomePage'),
  CreateProfilePage: onboarding('createProfile'),
  NotificationsCheckPage: onboarding('notificationsCheck'),
  SignIn: onboarding('signIn', takes<{ email?: string }>()),
  ForgotPasswordPage: onboarding('forgotPassword', takes<{ email?: string }>()),
  InstructionsSent: onboarding('instructionsSent', takes<{ email?: string }>()),
  Legal: both('legal', takes<{ initial?: 'terms' | 'privacy' }>()),
  // unreachable
  SelectInfluencersPage: both('selectInfluencers', takes<{ showContinue?: boolean }>()),

  // Shows and episodes
  PodcastDetailsPage: home('podcastDetails', takes<Takes.Show>()),
  EpisodeDetailsPage: home('episodeDetails', takes<Takes.Episode>()),

  // Listeners and their reviews
  FriendListensPage: home('friendListens', takes<Takes.Listened>()),
  // unreachable
  ReviewMainPage: home('reviewMain', takes<{ episodeID: number; feedItem?: Takes.Review }>()),
  // unreachable
  ReviewTagsPage: home('reviewTags', takes<Takes.ReviewDraft>()),
  // unreachable
  ReviewPostedPage: home('reviewPosted'),

  // Single reviews
  // unreachable
  ReviewInfoPage: home('reviewInfo', takes<{ feedItemID: number }>()),
  // unreachable
  UserReviewsPage: home('userReviews', takes<{ feedItem: Takes.ReviewOfEpisode }>()),

  // Alerts
  EpisodesPage: home('episodesNotificationPage'),
  LatestGroupActivityPage: home(
    'LatestGroupActivityPage',
    takes<{ latestNotificationNum?: number }>(),
  ),
  GroupRequestPage: home('GroupRequestPage', takes<{ requestCount?: number }>()),

  // Follow requests
  FollowRequestsPage: home('followRequests'),

  // Posts
  SingleFeedPage: home('SingleFeedPage', takes<{ feedItemID: number; headerTitle?: string }>()),
  LikesPage: home(
    'LikesPage',
    takes<{ feedID: number; numOfLikes: number; userHasLiked?: boolean }>(),
  ),

  // The feed
  // unreachable
  FeedFilterPage: home('feedFilter', takes<Takes.FeedFilter>()),

  // Comments
  UserCommentsPage: home('userComments', takes<Takes.Comments>()),

  // Writing posts
  ShareToFeedAddNotePage: home(
    'ShareToFeedAddNote',
    takes<Takes.Item & { userRating?: number; fromPlayer?: boolean }>(),
  ),
  GroupSearchToPostPage: home('GroupSearchToPost', takes<Takes.Item>()),
  GroupPostAddNotePage: home('GroupPostAddNote', takes<Takes.Item & { selectedItemID: number }>()),
  RecommendUsersPage: home('recommendUsers', takes<Takes.Item & { recFromReview?: boolean }>()),
  RecommendAddNotePage: home(
    'recommendAddNote',
    takes<Takes.Item & { seletedUserIDsArray: number[] }>(),
  ),
  EditFeedPage: home('EditFeedPage', takes<Takes.EditedReview>()),
  // unreachable
  EditFeedPostPage: home('EditFeedPost', takes<Takes.EditedPost>()),

  // Mentions
  TaggedCommentPage: home('taggedComment', takes<{ commentID: number; headerTitle?: string }>()),
  // unreachable
  TaggedDiscussionPage: home('taggedDiscussion', takes<{ discussionID: number }>()),
  // unreachable
  TaggedThoughtPage: home('taggedThought', takes<{ feedItemID: number }>()),

  // Profiles
  UserProfilePage: home('userProfile', takes<{ userID: number }>()),

  // Followers and friends
  FollowersPage: home('followers', takes<{ userID?: number | null; isFollowers: boolean }>()),
  AddFollowersPage: home('addFollowers', takes<Takes.FoundFriends>()),
  NoFollowersPage: home('noFollowers', takes<{ friendsSource?: 'facebook' | 'twitter' }>()),

  // Blocking and reporting
  BlockUserPage: home('blockUser', takes<Takes.Blocked>()),
  BlockedUsersPage: home('blockedUsers'),
  ReportUserPage: home('reportUser', takes<Takes.Reported>()),

  // Groups
  GroupPage: home('GroupPage', takes<{ groupID: number }>()),
  GroupMembersPage: home(
    'GroupMembersPage',
    takes<{ groupId: number; memberCount?: number; isUserMember?: boolean }>(),
  ),
  AddGroupAdminPage: home('AddGroupAdminPage', takes<{ groupId: number }>()),
  EditGroupPage: home('EditGroupPage', takes<{ groupID: number }>()),
  InviteFriendsPage: home('InviteFriendsPage', takes<{ groupID: number }>()),

  // The library
  AllContinueListensPage: home('allContinueListens'),
  AllBookmarksPage: home('allBookmarks'),
  AllLatestEpisodesPage: home('allLatestEpisodes'),
  AllMyShowsPage: home('allMyShows'),
  // unreachable
  AllRecommendationsPage: home('allRecommendations'),
  // unreachable
  AllToReviewEpisodesPage: home('allToReviewEpisodes'),
  // unreachable
  AllReviewedEpisodesPage: home('allReviewedEpisodes'),
  AllDownloadsPage: home('allDownloads'),
  // unreachable
  ImportSubscriptionsPage: home('importSubscriptions'),

  // Lists
  ListDetailsPage: home('listDetails', takes<Takes.List>()),
  ListAddPage: home('listAdd', takes<Takes.ListAddition>()),
  ListEditPage: home('listEdit', takes<Takes.List>()),

  // Search
  SearchViewAllPage: home('searchViewAll', takes<Takes.SearchResults>()),

  // The grid of episodes
  AllEpisodesPage: home('allEpisodes', takes<Takes.EpisodeGrid>()),

  // Shows by category
  AllPodcastCategoriesPage: home('allPodcastCategoriesPage'),
  DiscoverPodcastsPage: home('discoverPodcasts', takes<{ currentTag: Takes.PodcastTag }>()),

  // Charts
  SonaveraTop100Page: home('SonaveraTop100Page'),
  TopEpisodesPage: home('TopEpisodesPage'),
  TopShowsByCategoryPage: home('TopShowsByCategoryPage'),
  SingleCategoryPage: home('SingleCategoryPage', takes<{ categoryKey?: string }>()),

  // Charts of people
  MostPopularPodcastersPage: home('MostPopularPodcastersPage'),
  PeopleWithTheMostReviewsPage: home('PeopleWithTheMostReviewsPage'),
  PeopleWithTheMostListensPage: home('PeopleWithTheMostListensPage'),

  // Discovering people
  // unreachable
  SelectFriendsOfFriendsPage: home('selectFriendsOfFriends'),
  FriendsOfFriendsPage: home('FriendsOfFriendsPage'),
  FeaturedPodcastersPage: home('FeaturedPodcastersPage'),
  PeopleWhoLikeWhatYouLikePage: home('PeopleWhoLikeWhatYouLikePage'),
  FollowThemBackPage: home('FollowThemBackPage'),

  // Discovering episodes
  JustForYouPage: home('JustForYouPage'),
  YourFriendsListenedToPage: home('YourFriendsListenedToPage'),

  // Discovering groups
  GroupsWithTheMostMembersPage: home('GroupsWithTheMostMembersPage'),
  NewlyCreatedGroupsPage: home('NewlyCreatedGroupsPage'),
  MostActiveGroupsPage: home('MostActiveGroupsPage'),
  DiscoverTheseGroupsPage: home('DiscoverTheseGroupsPage'),

  // Editing the profile
  EditProfilePage: home('editProfile'),

  // Claiming a show
  ClaimSearchPage: both('claimSearch', takes<Takes.Claim>()),
  VerifyPodcastPage: both('verifyPodcast', takes<Takes.Claim & Takes.ClaimedShow>()),
  VerificationSentPage: both('verificationSent', takes<Takes.ClaimedShow>()),

  // Tips
  TipJarForm: home('tipJarForm', takes<{ selectedService: string }>()),

  // Settings
  SettingsPage: home('settings'),
  ChangePasswordPage: home('changePassword'),
  NewPasswordPage: home('newPassword', takes<{ oldPassword: string }>()),
  DefaultPagePage: both('defaultPage', takes<{ pageTitle: string; pageContent?: ReactNode }>()),
};

export type RouteName = keyof typeof routes;
export type RouteParams = { [Name in RouteName]: ParamsOf<(typeof routes)[Name]> };

/** The name of every route, by its key. */
export const navigablePages = byKey(routes);
