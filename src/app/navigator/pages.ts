// The component of every route. Each module loads when its page is first opened: see
// babel.config.js.
// biome-ignore-all assist/source/organizeImports: one line per route, in the order of routes.ts

// The start and the home tabs
export { SplashPage } from '../SplashPage';
export { TabControllerPage } from '@/screens/home/TabControllerPage';

// Signing up and in
export { IntroductionPage } from '@/screens/signIn/IntroductionPage';
export { UserWelcomePage } from '@/screens/signIn/UserWelcomePage';
export { GroupWelcomePage } from '@/screens/signIn/GroupWelcomePage';
export { CreateProfilePage } from '@/screens/signIn/signUp/CreateProfilePage';
export { NotificationsCheckPage } from '@/screens/signIn/NotificationsCheckPage';
export { SignIn } from '@/screens/signIn/SignIn';
export { ForgotPasswordPage } from '@/screens/signIn/ForgotPasswordPage';
export { InstructionsSent } from '@/screens/signIn/InstructionsSent';
export { Legal } from '@/screens/signIn/Legal';
export { SelectInfluencersPage } from '@/screens/signIn/SelectInfluencersPage';

// Shows and episodes
export { PodcastDetailsPage } from '@/screens/podcast/PodcastDetailsPage';
export { EpisodeDetailsPage } from '@/screens/episode/EpisodeDetailsPage';

// Listeners and their reviews
export { FriendListensPage } from '@/screens/reviews/FriendListensPage';
export { ReviewMainPage } from '@/screens/reviews/composer/ReviewMainPage';
export { ReviewTagsPage } from '@/screens/reviews/composer/ReviewTagsPage';
export { ReviewPostedPage } from '@/screens/reviews/composer/ReviewPostedPage';

// Single reviews
export { ReviewInfoPage } from '@/screens/reviews/ReviewInfoPage';
export { UserReviewsPage } from '@/screens/reviews/UserReviewsPage';

// Alerts
export { EpisodesPage } from '@/screens/alerts/latestPages';
export { LatestGroupActivityPage } from '@/screens/alerts/latestPages';
export { GroupRequestPage } from '@/screens/alerts/GroupRequestPage';

// Follow requests
export { FollowRequestsPage } from '@/screens/alerts/FollowRequestsPage';

// Posts
export { SingleFeedPage } from '@/screens/posts/SingleFeedPage';
export { LikesPage } from '@/screens/posts/LikesPage';

// The feed
export { FeedFilterPage } from '@/screens/feed/FeedFilterPage';

// Comments
export { UserCommentsPage } from '@/screens/comments/UserCommentsPage';

// Writing posts
export { ShareToFeedAddNotePage } from '@/screens/compose/ShareToFeedAddNotePage';
export { GroupSearchToPostPage } from '@/screens/compose/GroupSearchToPostPage';
export { GroupPostAddNotePage } from '@/screens/compose/GroupPostAddNotePage';
export { RecommendUsersPage } from '@/screens/compose/RecommendUsersPage';
export { RecommendAddNotePage } from '@/screens/compose/RecommendAddNotePage';
export { EditFeedPage } from '@/screens/compose/editPages';
export { EditFeedPostPage } from '@/screens/compose/editPages';

// Mentions
export { TaggedCommentPage } from '@/screens/tagged/TaggedCommentPage';
export { TaggedDiscussionPage } from '@/screens/tagged/TaggedDiscussionPage';
export { TaggedThoughtPage } from '@/screens/tagged/TaggedThoughtPage';

// Profiles
export { UserProfilePage } from '@/screens/profile/UserProfilePage';

// Followers and friends
export { FollowersPage } from '@/screens/people/FollowersPage';
export { AddFollowersPage } from '@/screens/people/AddFollowersPage';
export { NoFollowersPage } from '@/screens/people/NoFollowersPage';

// Blocking and reporting
export { BlockUserPage } from '@/screens/people/BlockUserPage';
export { BlockedUsersPage } from '@/screens/people/BlockedUsersPage';
export { ReportUserPage } from '@/screens/people/ReportUserPage';

// Groups
export { GroupPage } from '@/screens/groups/GroupPage';
export { GroupMembersPage } from '@/screens/groups/GroupMembersPage';
export { AddGroupAdminPage } from '@/screens/groups/editing/AddGroupAdminPage';
export { EditGroupPage } from '@/screens/groups/editing/EditGroupPage';
export { InviteFriendsPage } from '@/screens/groups/InviteFriendsPage';

// The library
export { AllContinueListensPage } from '@/screens/library/FullListPage';
export { AllBookmarksPage } from '@/screens/library/FullListPage';
export { AllLatestEpisodesPage } from '@/screens/library/FullListPage';
export { AllMyShowsPage } from '@/screens/library/FullListPage';
export { AllRecommendationsPage } from '@/screens/library/FullListPage';
export { AllToReviewEpisodesPage } from '@/screens/library/FullListPage';
export { AllReviewedEpisodesPage } from '@/screens/library/FullListPage';
export { AllDownloadsPage } from '@/screens/library/AllDownloadsPage';
export { ImportSubscriptionsPage } from '@/screens/library/ImportSubscriptionsPage';

// Lists
export { ListDetailsPage } from '@/screens/lists/ListDetailsPage';
export { ListAddPage } from '@/screens/lists/ListAddPage';
export { ListEditPage } from '@/screens/lists/ListEditPage';

// Search
export { SearchViewAllPage } from '@/screens/search/SearchViewAllPage';

// The grid of episodes
export { AllEpisodesPage } from '@/screens/search/AllEpisodesPage';

// Shows by category
export { AllPodcastCategoriesPage } from '@/screens/search/AllPodcastCategoriesPage';
export { DiscoverPodcastsPage } from '@/screens/discovery/DiscoverPodcastsPage';

// Charts
export { SonaveraTop100Page } from '@/screens/charts/chartPages';
export { TopEpisodesPage } from '@/screens/charts/chartPages';
export { TopShowsByCategoryPage } from '@/screens/charts/TopShowsByCategoryPage';
export { SingleCategoryPage } from '@/screens/charts/chartPages';

// Charts of people
export { MostPopularPodcastersPage } from '@/screens/charts/peoplePages';
export { PeopleWithTheMostReviewsPage } from '@/screens/charts/peoplePages';
export { PeopleWithTheMostListensPage } from '@/screens/charts/peoplePages';

// Discovering people
export { SelectFriendsOfFriendsPage } from '@/screens/discovery/SelectFriendsOfFriendsPage';
export { FriendsOfFriendsPage } from '@/screens/discovery/fullListPages';
export { FeaturedPodcastersPage } from '@/screens/discovery/fullListPages';
export { PeopleWhoLikeWhatYouLikePage } from '@/screens/discovery/fullListPages';
export { FollowThemBackPage } from '@/screens/discovery/fullListPages';

// Discovering episodes
export { JustForYouPage } from '@/screens/discovery/fullListPages';
export { YourFriendsListenedToPage } from '@/screens/discovery/YourFriendsListenedToPage';

// Discovering groups
export { GroupsWithTheMostMembersPage } from '@/screens/discovery/fullListPages';
export { NewlyCreatedGroupsPage } from '@/screens/discovery/fullListPages';
export { MostActiveGroupsPage } from '@/screens/discovery/fullListPages';
export { DiscoverTheseGroupsPage } from '@/screens/discovery/fullListPages';

// Editing the profile
export { EditProfilePage } from '@/screens/settings/editProfile/EditProfilePage';

// Claiming a show
export { ClaimSearchPage } from '@/screens/settings/claiming/ClaimSearchPage';
export { VerifyPodcastPage } from '@/screens/settings/claiming/VerifyPodcastPage';
export { VerificationSentPage } from '@/screens/settings/claiming/VerificationSentPage';

// Tips
export { TipJarForm } from '@/screens/tips/TipJarForm';

// Settings
export { SettingsPage } from '@/screens/settings/SettingsPage';
export { ChangePasswordPage } from '@/screens/settings/password/ChangePasswordPage';
export { NewPasswordPage } from '@/screens/settings/password/NewPasswordPage';
export { DefaultPagePage } from '@/screens/settings/DefaultPagePage';
