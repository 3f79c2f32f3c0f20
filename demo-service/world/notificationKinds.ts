/** The three lists that notifications are shown in. */
export type NotificationScreen = 'main' | 'group' | 'new_episodes';

/**
 * The text of a kind. `writeNotification` reads each entry through this type, because entries
 * without `secondLine` or `page` lack those keys in their literal types. A missing `secondLine`
 * ends up as an empty list of runs, and a missing `page` as a null title. The asterisks must come
 * in pairs, since every second piece between them is bold: "*Omar Reyes* liked your post" splits
 * into an empty piece, which is dropped, then "Omar Reyes" in bold and " liked your post" in
 * plain.
 */
export type Wording = { headline: string; secondLine?: string; page?: string };

/**
 * Every kind of notification: its list (`screen`), where a tap leads (`place`), its title (`headline`),
 * and optionally a second line (`secondLine`) and the target page's title (`page`). Placeholders such as
 * `{sender}` are filled in, and text between asterisks is bold.
 */
export const notificationKinds = {
  follow_alert: {
    screen: 'main',
    place: 'user_profile',
    headline: '*{sender}* started following you',
  },
  follow_request: {
    screen: 'main',
    place: 'user_profile',
    headline: '*{sender}* asked to follow you',
  },
  recommendation: {
    screen: 'main',
    place: 'episode',
    headline: '*{sender}* recommended *{item}* to you',
  },
  post_liked: { screen: 'main', place: 'feed_post', headline: '*{sender}* liked your post' },
  new_review: {
    screen: 'main',
    place: 'feed_post',
    headline: '*{sender}* reviewed *{item}*',
    page: 'Review',
  },
  new_comment: {
    screen: 'main',
    place: 'feed_post',
    headline: '*{sender}* commented on your post',
  },
  friend_join: {
    screen: 'main',
    place: 'user_profile',
    headline: 'Your friend *{sender}* is here',
  },
  follow_count_update: { screen: 'main', place: 'profile_tab', headline: 'You have new followers' },
  comment_mention: {
    screen: 'main',
    place: 'comment',
    headline: '*{sender}* mentioned you in a comment',
    page: 'Comment',
  },
  discussion_mention: {
    screen: 'main',
    place: 'podcast',
    headline: '*{sender}* mentioned you in a discussion of *{show}*',
  },
  thought_mention: {
    screen: 'main',
    place: 'feed_post',
    headline: '*{sender}* mentioned you in a post',
  },
  share_prompt: {
    screen: 'main',
    place: 'feed_tab',
    headline: '*Heard something good?*',
    secondLine: 'Tell your friends',
  },
  follower_listen: {
    screen: 'main',
    place: 'episode',
    headline: '*{sender}* listened to *{episode}*',
  },
  auto_recommend: {
    screen: 'main',
    place: 'episode',
    headline: 'We think you’ll like *{episode}*',
  },
  trending_episode: {
    screen: 'main',
    place: 'all_episode_leaderboard',
    headline: '*{episode}* is on its way up',
    secondLine: 'See this week’s top episodes',
  },
  updated_podcast: {
    screen: 'new_episodes',
    place: 'episode',
    headline: 'New from *{show}*',
    secondLine: '{episode}',
  },
  celebrity_join: { screen: 'main', place: 'user_profile', headline: '*{sender}* has joined' },
  user_feat_search: {
    screen: 'main',
    place: 'search_tab',
    headline: 'You’re featured in Search this week',
  },
  user_feat_feed: {
    screen: 'main',
    place: 'feed_tab',
    headline: 'You’re featured in the feed this week',
  },
  user_feat_onboard: {
    screen: 'main',
    place: 'most_reviews_leaderboard',
    headline: 'New listeners now see your profile first',
  },
  user_influencer: {
    screen: 'main',
    place: 'profile_tab',
    headline: 'Your profile is now verified',
  },
  group_join: { screen: 'group', place: 'group', headline: '*{sender}* joined *{group}*' },
  group_invitation: {
    screen: 'group',
    place: 'group',
    headline: '*{sender}* invited you to *{group}*',
  },
  group_join_request: {
    screen: 'group',
    place: 'group',
    headline: '*{sender}* asked to join *{group}*',
  },
  group_share: {
    screen: 'group',
    place: 'feed_post',
    headline: '*{sender}* posted in *{group}*',
    page: '{group}',
  },
  group_prompt: {
    screen: 'group',
    place: 'group',
    headline: 'What is *{group}* listening to this week?',
  },
  group_member_status: {
    screen: 'group',
    place: 'group',
    headline: 'You’re now an admin of *{group}*',
  },
  new_feat_feed: {
    screen: 'main',
    place: 'all_podcast_leaderboard',
    headline: 'New: the top 100 shows, every week',
  },
  new_feat_library: {
    screen: 'main',
    place: 'library_tab',
    headline: 'New: your unfinished episodes, all in one place',
  },
  new_feat_search: {
    screen: 'main',
    place: 'leaderboard_categories',
    headline: 'New: charts for every category',
    secondLine: 'From *Comedy* to *Crime* and back',
  },
  new_feat_alerts: {
    screen: 'main',
    place: 'all_podcast_leaderboard_indie',
    headline: 'New: charts of independent shows',
  },
  new_feat_profile: {
    screen: 'main',
    place: 'most_listens_leaderboard',
    headline: 'New: see who listens the most',
  },
  new_feat_podcast: {
    screen: 'main',
    place: 'podcaster_leaderboard',
    headline: 'New: the most popular podcasters',
  },
  new_feat_episode: {
    screen: 'main',
    place: 'all_episode_leaderboard_indie',
    headline: 'New: the top independent episodes',
  },
  new_feat_groups: {
    screen: 'main',
    place: 'group',
    headline: 'New: groups. Have a look at *{group}*',
  },
  new_feat_user: {
    screen: 'main',
    place: 'playlist',
    headline: 'New: lists. Start with *{playlist}*',
  },
} as const satisfies Record<string, Wording & { screen: NotificationScreen; place: string }>;

/**
 * Follows the keys of the table, so a new entry is a new kind at once. `makeNotifications` walks
 * those keys in order and seeds each kind, with a bare time as the event if none was found, in
 * which case the placeholders become empty. `settingOf` is partial, so the compiler doesn't ask
 * for a new kind there: until it is listed, nobody can turn it off.
 */
export type NotificationKind = keyof typeof notificationKinds;
/**
 * The union of the `place` values in the table, which `as const` keeps as literals. `placeOf` can
 * answer 'playlist' or 'podcast' for a recommendation, and each of these is in the union thanks to
 * a single entry: `new_feat_user` and `discussion_mention`. Without that entry, `placeOf` would no
 * longer compile. A new place that needs an id also needs a reader in `idAt`, or its notifications
 * carry a null id.
 */
export type NotificationPlace = (typeof notificationKinds)[NotificationKind]['place'];

/**
 * The switches in a person's `notify` field. `makePerson` sets each of them to true, so a key
 * added here starts switched on, but it governs nothing until `settingOf` points a kind to it. The
 * names can't be derived from the kinds: `updated_podcast` belongs to 'notify_new_episodes',
 * `group_share` to 'notify_new_group_post', and the three mention kinds share
 * 'notify_new_mention'. `as const` lets the compiler reject a setting in `settingOf` that isn't in
 * this list.
 */
export const notifySettings = [
  'notify_follow_alert',
  'notify_follow_request',
  'notify_recommendation',
  'notify_new_review',
  'notify_new_comment',
  'notify_friend_join',
  'notify_new_mention',
  'notify_new_episodes',
  'notify_new_group_post',
  'notify_auto_recommend',
  'notify_trending_episode',
  'notify_follower_listen',
] as const;

/** The setting that turns each kind off. Kinds that aren't listed are always sent. */
export const settingOf: Partial<Record<NotificationKind, (typeof notifySettings)[number]>> = {
  follow_alert: 'notify_follow_alert',
  follow_request: 'notify_follow_request',
  recommendation: 'notify_recommendation',
  new_review: 'notify_new_review',
  new_comment: 'notify_new_comment',
  friend_join: 'notify_friend_join',
  thought_mention: 'notify_new_mention',
  comment_mention: 'notify_new_mention',
  discussion_mention: 'notify_new_mention',
  follower_listen: 'notify_follower_listen',
  auto_recommend: 'notify_auto_recommend',
  trending_episode: 'notify_trending_episode',
  group_share: 'notify_new_group_post',
  updated_podcast: 'notify_new_episodes',
};
