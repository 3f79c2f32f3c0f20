import { act, type Change, choice, newText, text, toggle, words } from './changeKinds';
import * as subject from './changeSubjects';
import { all, dana, exists, fieldOf, groupID, isIn, not, omar, podcastID } from './changeSubjects';
import { openRoute, shownButton } from './steps';

/**
 * Every change that the user can make to something on the server. `changes.spec.ts` puts each of
 * them through every situation that makes sense for its kind.
 */
export const changes = {
  'like a post': toggle({
    sends: ['feed/like-feed-item'],
    at: ['SingleFeedPage'],
    control: 'Like post',
    read: exists('likes', { personId: dana, kind: 'post', id: 11532 }),
  }),
  'like a comment': toggle({
    sends: ['add_like_for_feed_comment'],
    at: ['TaggedCommentPage', { commentID: 22389 }],
    control: ['Like', 'Unlike'],
    isHeart: true,
    read: exists('likes', { personId: dana, kind: 'comment', id: 22389 }),
  }),
  'like a discussion': toggle({
    sends: ['like_unlike_podcast_discussion'],
    at: ['TaggedDiscussionPage'],
    control: ['Like', 'Unlike'],
    isHeart: true,
    read: exists('likes', { personId: dana, kind: 'discussion', id: 60001 }),
  }),
  'hide a post': toggle({
    sends: ['feed/set-feed-item-privacy'],
    at: ['SingleFeedPage'],
    menu: 'Post menu',
    control: ['Hide from others', 'Unhide from others'],
    read: fieldOf('posts', 11532, 'isHidden'),
    protects: true,
  }),
  'pin a post': toggle({
    sends: ['groups/pin-unpin-post'],
    at: ['SingleFeedPage', { feedItemID: 10537 }],
    menu: 'Post menu',
    control: ['Pin post', 'Unpin Post'],
    read: fieldOf('posts', 10537, 'isPinned'),
  }),
  'bookmark an episode': toggle({
    sends: ['add_remove_bookmark_with_item_id'],
    at: ['EpisodeDetailsPage'],
    control: 'Bookmark',
    read: exists('bookmarks', { personId: dana, item: { kind: 'episode', id: 1004 } }),
  }),
  'bookmark the list of a post': toggle({
    sends: ['feed/bookmark-playlist'],
    at: ['SingleFeedPage', { feedItemID: 10239 }],
    control: 'Bookmark',
    read: exists('bookmarks', { personId: dana, item: { kind: 'playlist', id: 526 } }),
  }),
  'bookmark an episode of a show': toggle({
    sends: ['feed/bookmark-episode'],
    at: ['PodcastDetailsPage', { podcastID }],
    control: 'Bookmark',
    read: exists('bookmarks', { personId: dana, item: { kind: 'episode', id: 1741 } }),
  }),
  'subscribe to a show': toggle({
    sends: ['podcast/manage-single-subscription'],
    at: ['PodcastDetailsPage', { podcastID }],
    control: ['Subscribe to Show', 'Subscribed to show'],
    read: exists('subscriptions', { personId: dana, showId: podcastID }),
  }),
  'follow a person': toggle({
    sends: ['user/alter-follow-user'],
    at: ['UserProfilePage', { userID: omar }],
    control: ['Follow', 'Following'],
    read: exists('follows', { followerId: dana, followeeId: omar }),
  }),
  'follow the author of a comment': toggle({
    sends: ['follow_users_with_ids'],
    undo: ['unfollow_user_with_id'],
    at: ['TaggedCommentPage', { commentID: 22398 }],
    menu: 'Options',
    control: ['Follow', 'Unfollow'],
    read: exists('follows', { followerId: dana, followeeId: 18 }),
  }),
  'make the account private': toggle({
    sends: ['update_user_profile'],
    at: ['SettingsPage'],
    control: 'Make Account Private',
    read: fieldOf('people', dana, 'isPrivate'),
    protects: true,
  }),
  'play the next episode': toggle({
    sends: ['user/toggle-autoplay', 'update_user_profile'],
    at: ['SettingsPage'],
    control: 'Enable Auto Play',
    read: fieldOf('people', dana, 'autoplays'),
  }),
  'be an indie podcaster': toggle({
    sends: ['user/toggle-indie'],
    at: ['EditProfilePage'],
    control: 'Are you an indie podcaster?',
    read: fieldOf('people', dana, 'isIndie'),
  }),
  'join a group': toggle({
    sends: ['groups/join-a-group'],
    undo: ['groups/leave-group'],
    at: ['GroupPage', { groupID: 307 }],
    control: ['Join group', 'Joined group'],
    read: isIn(307, dana),
  }),
  'promote a member': toggle({
    sends: ['groups/add-group-admin'],
    undo: ['groups/demote-user'],
    at: ['AddGroupAdminPage'],
    enter: subject.search('ezra'),
    control: ['Promote', 'Demote'],
    read: isIn(groupID, subject.ezra, 'admin'),
  }),
  'make a group private': toggle({
    sends: ['groups/change-group-visibility'],
    at: ['EditGroupPage'],
    control: 'Make group private',
    read: fieldOf('groups', groupID, 'isPrivate'),
    protects: true,
  }),
  'make a list private': toggle({
    sends: ['update_playlist'],
    at: ['ListDetailsPage'],
    menu: 'List options',
    control: ['Make list private', 'Make list public'],
    read: not(fieldOf('playlists', 501, 'isPublic')),
    protects: true,
  }),
  'show what is played': toggle({
    sends: ['feed/create-feed-item'],
    at: ['EpisodeDetailsPage', { episodeID: 1503 }],
    enter: subject.openPlayer,
    control: 'Show on my feed',
    read: not(exists('posts', { item: { kind: 'episode', id: 1503 }, isHidden: true })),
    protects: false,
  }),

  'rename a list': text({
    sends: ['update_playlist'],
    at: ['ListDetailsPage'],
    editor: ['ListEditPage'],
    field: 'Name your list',
    send: 'Save',
    read: fieldOf('playlists', 501, 'title'),
  }),
  'rename a group': text({
    sends: ['groups/update-group-details'],
    at: ['GroupPage'],
    editor: ['EditGroupPage'],
    field: 'Group name',
    send: 'Save',
    read: fieldOf('groups', groupID, 'name'),
  }),
  'change the own name': text({
    sends: ['user/edit'],
    at: ['Profile'],
    editor: ['EditProfilePage'],
    field: 'First name',
    send: 'Save',
    read: fieldOf('people', dana, 'firstName'),
  }),
  'edit a post': text({
    sends: ['feed/edit-post'],
    at: ['SingleFeedPage'],
    editor: ['EditFeedPostPage'],
    field: 'Write a review...',
    send: 'Save changes',
    read: fieldOf('posts', 11532, 'text'),
  }),
  'link a tip jar': text({
    sends: ['user/add-tip-jar'],
    at: ['EditProfilePage'],
    editor: ['TipJarForm'],
    field: 'Paste your Patreon link',
    write: (word) => `pay.example/${word.replace(' ', '-')}`,
    send: 'Link Patreon',
    isElsewhere: true,
    read: subject.tipJar('Patreon'),
  }),
  'rate an episode': choice({
    sends: ['feed/create-feed-item'],
    on: subject.unratedEpisode,
    values: ['2', '4'],
    prepare: async (page, wish) =>
      page.getByRole('radio', { name: wish === words[0] ? '2 stars' : '4 stars' }),
    shows: async (page, stars) =>
      stars === '' || page.getByRole('radio', { name: `${stars} stars` }).isChecked(),
  }),
  'change the own picture': choice({
    sends: ['save-user-file'],
    at: ['EditProfilePage'],
    values: ['profile_images', 'default_profile'],
    prepare: async (page, wish) => {
      // While a picture is uploaded, its page offers no other.
      if (wish === words[1]) {
        await shownButton(page, 'Back').click();
        await openRoute(page, 'EditProfilePage');
      }
      await subject.awaitChooser(page);
      await shownButton(page, 'Change picture').click();
      const choices = ['Choose from camera roll', 'Remove existing picture'] as const;
      return shownButton(page, choices[wish === words[0] ? 0 : 1]);
    },
    read: subject.pictureFolder,
    shows: (page, folder) =>
      shownButton(page, 'Change picture').locator(`img[src*="/${folder}/"]`).first().isVisible(),
  }),

  'comment on a post': newText({
    sends: ['add_comment_for_feed_item'],
    on: subject.comments,
    field: 'Add a Comment...',
    send: 'Post',
  }),
  'post to a group': newText({
    sends: ['feed/create-feed-item'],
    at: ['GroupPage'],
    field: 'Say something to the group',
    send: 'Post',
    read: all('posts', 'text', { authorId: dana, groupId: groupID }),
  }),
  'review an episode': newText({
    sends: ['feed/create-feed-item'],
    at: ['EpisodeDetailsPage', { episodeID: 1504 }],
    field: 'Write a review...',
    send: 'Post',
    read: all('posts', 'text', { authorId: dana }),
  }),
  'post to the own feed': newText({
    sends: ['feed/create-feed-item'],
    at: ['EpisodeDetailsPage', { episodeID: 1505 }],
    editor: ['ShareToFeedAddNotePage', { episodeID: 1505 }],
    field: 'Write a review...',
    send: 'Post to my feed',
    read: all('posts', 'text', { authorId: dana }),
  }),
  'review a heard episode': {
    ...newText({
      sends: ['create_feed_item'],
      at: ['EpisodeDetailsPage', { episodeID: 1506 }],
      editor: ['ReviewTagsPage'],
      field: '',
      send: '',
      read: all('posts', 'text', { authorId: dana }),
    }),
    prepare: async (page, review) => {
      const episodeData = { id: 1506, title: 'Heard' };
      await openRoute(page, 'ReviewTagsPage', { episodeData, fields: { rating: 4, review } });
      return shownButton(page, 'Post my review').last();
    },
  },
  'recommend an episode': newText({
    sends: ['create_recommendation_for_item_type'],
    at: ['EpisodeDetailsPage'],
    editor: ['RecommendAddNotePage'],
    field: 'Add a message...',
    send: 'Send recommendation',
    isElsewhere: true,
    read: all('recommendations', 'text', { senderId: dana }),
  }),
  'create a list': newText({
    sends: ['add_playlist'],
    at: ['Profile'],
    enter: subject.view('Lists'),
    sheet: 'Create new list',
    field: 'Name your list',
    other: 'Description',
    send: 'Create',
    read: all('playlists', 'title', { ownerId: dana }),
  }),
  'create a group': newText({
    sends: ['groups/create-new-group'],
    at: ['Profile'],
    enter: subject.view('Groups'),
    sheet: 'Create a Group',
    field: 'Name your group',
    other: 'Description',
    send: 'Create',
    read: all('groups', 'name', {}),
  }),

  'remove a post': act({
    sends: ['feed/delete-feed-item'],
    on: subject.ownPost,
    menu: 'Post menu',
    control: 'Remove post',
  }),
  'remove a member’s post': act({
    sends: ['groups/delete-post'],
    on: subject.memberPost,
    menu: 'Post menu',
    control: 'Remove post',
  }),
  'remove a member': act({
    sends: ['groups/kick-user'],
    on: subject.member,
    menu: 'Post menu',
    control: 'Remove member',
    isElsewhere: true,
  }),
  'delete a comment': act({
    sends: ['delete_comment_with_id'],
    on: subject.ownComment,
    menu: 'Options',
    control: 'Delete',
  }),
  'delete a group': act({
    sends: ['groups/delete-group'],
    on: subject.ownGroup,
    control: 'Delete Group',
    confirm: 'Yes, delete',
  }),
  'change a group’s picture': act({
    sends: ['groups/upload-group-photo'],
    on: subject.groupPicture,
    before: subject.awaitChooser,
    menu: 'Change picture',
    control: 'Choose from camera roll',
    isElsewhere: true,
  }),
  'delete a list': act({
    sends: ['delete_playlist'],
    on: subject.ownList,
    control: 'Delete list',
  }),
  'remove a show from a list': act({
    sends: ['delete_playlist_item_from_playlist'],
    on: subject.listWithShow,
    control: 'Remove: Deep Kitchen',
  }),
  'add a show to a list': act({
    sends: ['add_playlist_item_to_playlist'],
    on: subject.emptyList,
    enter: async (page) => {
      await subject.search('deep kitchen')(page);
      await shownButton(page, 'Open: Deep Kitchen').click();
    },
    control: 'Add: Deep Kitchen',
  }),
  'let a follower in': act({
    sends: ['notifications/action-follow-request'],
    on: subject.followRequest,
    control: 'Confirm',
  }),
  'let a member in': act({
    sends: ['groups/accept-or-reject-join-request'],
    on: subject.joinRequest,
    control: 'Confirm',
  }),
  'invite a friend': act({
    sends: ['notifications/invite-to-join'],
    on: subject.friend,
    enter: (page, name) => subject.search(name)(page),
    control: 'Invite',
  }),
  'block a person': act({
    sends: ['block_user_with_user_id'],
    on: subject.stranger,
    control: 'Yes, block them',
    isElsewhere: true,
    protects: true,
  }),
  'unblock a person': act({
    sends: ['unblock_user_with_user_id'],
    on: subject.blockedPerson,
    control: 'Unblock',
  }),
  'unsubscribe in the library': act({
    sends: ['add_remove_subscription_with_podcast_id'],
    on: subject.subscription,
    control: 'Remove Deep Kitchen',
  }),
  'forget an unfinished episode': act({
    sends: ['remove_continue_listening_with_episode_id'],
    on: subject.unfinishedEpisode,
    control: /^Remove /,
  }),
  'delete a recommendation': act({
    sends: ['delete_recommendation_with_id'],
    on: subject.recommendation,
    control: 'Remove Deep Kitchen',
  }),
  'delete an alert': act({
    sends: ['notifications/delete-notification'],
    on: subject.alert,
    control: /^Delete Omar Reyes started/,
  }),
  'dismiss a suggested person': act({
    sends: ['remove_suggested_user_with_user_id'],
    on: subject.suggestedPerson,
    enter: subject.findSuggestion,
    control: /^Remove /,
    isElsewhere: true,
  }),
  'claim a show': act({
    sends: ['claim_podcast_without_verification'],
    on: subject.unclaimedShow,
    control: 'Claim podcast',
    isElsewhere: true,
  }),
  'give a show up': act({
    sends: ['delete_claimed_podcast'],
    ...subject.claimedShow,
    before: subject.claimShow,
    control: 'Remove Deep Kitchen',
  }),
  'remove a tip jar': act({
    sends: ['user/remove-tip-jar'],
    at: ['EditProfilePage'],
    before: subject.linkTipJar,
    control: 'Remove Venmo',
    read: async (service) => (await subject.tipJar('Venmo')(service)) === '',
  }),
  'change the password': act({
    sends: ['change_user_password'],
    on: subject.password,
    enter: subject.typePassword,
    control: 'Change password',
    isElsewhere: true,
  }),
} satisfies Record<string, Change>;
