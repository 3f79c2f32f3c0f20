import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import { dispatch, getState, type RootState } from '@/core/store';
import { putRecords } from '@/server/caches/entityCaches';
import { findRecords } from '@/server/caches/readers';
import { blockUnblockUserWithUserID } from '@/server/commands/blocks';
import { deletePlaylist } from '@/server/commands/playlists';
import { joinNetwork } from '@/testing/joined';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { getEpisodeInfo } from './catalogue/EpisodeActionCreators';
import type { FeedItem } from './feed/records';
import * as groups from './groups/GroupsActionCreators';
import { acceptOrRejectJoinGroupRequest } from './notifications/NotificationActionCreators';
import { awaitPlaylistChange, getPlaylistDetailsInRedux } from './playlists/playlistRequests';
import { removeOwnPicture } from './user/ownPicture';
import { saveProfileTexts, textsOf } from './user/ownProfile';
import { watchFollows } from './user/watchFollows';

withSignedInUser();

const hold = <Key extends 'groups' | 'search' | 'user'>(key: Key, part: Partial<RootState[Key]>) =>
  putSlices({ [key]: { ...getState()[key], ...part } });

test('the user’s new name and picture reach comments, cards and rows of faces', async () => {
  const dana = { first_name: 'Dana', profile_image: 'dana.jpg' };
  hold('user', { userProfileData: { user_id: 7, first_name: 'Dana', user_image: 'dana.jpg' } });
  hold('search', {
    peopleWithTheMostListens: [7, 8].map((user_id) => ({ user_data: { ...dana, user_id } })),
    mostActiveGroups: [{ group_id: 5, member_pictures: ['omar.jpg', 'dana.jpg'] }],
  });
  const writer = { id: 7, first_name: 'Dana', profile_url: 'dana.jpg' };
  putRecords('userProfileDataCache', [writer]);
  putRecords('commentsDataCache', [{ id: 1, user_data: writer }]);
  const namesake = getState().search.peopleWithTheMostListens[1];

  serve({ 'v2/user/edit': {} });
  await saveProfileTexts(textsOf({ first_name: 'Dee' }));
  await removeOwnPicture();

  const picture = expect.stringMatching(/default_profile.png$/);
  const { peopleWithTheMostListens: people, mostActiveGroups } = getState().search;
  expect(people[0]?.user_data).toEqual({ user_id: 7, first_name: 'Dee', profile_image: picture });
  expect(people[1]).toBe(namesake);
  expect(mostActiveGroups[0]?.member_pictures).toEqual(['omar.jpg', picture]);
  expect(findRecords(getState(), 'commentsDataCache', [1]).records[0]?.user_data).toMatchObject({
    first_name: 'Dee',
    profile_url: picture,
  });
});

test('a blocked person leaves with all they wrote, but stays among a group’s admins', async () => {
  watchFollows();
  const socket = await joinNetwork();
  const people = [{ user_id: 2 }, { user_id: 3 }];
  hold('search', {
    followThemBack: people,
    mostPopularPodcasters: people.map((user_data) => ({ user_data })),
  });
  hold('groups', { otherMembers: people, currentGroupAdmins: [{ user_id: 2, is_admin: true }] });
  putSlices({ influencerUsersIDCache: [2, 3] });
  const single = { user_details: { user_id: 2 } } as FeedItem;
  putSlices({ newFeed: { ...getState().newFeed, singleFeedItemObject: single } });
  putRecords(
    'commentsDataCache',
    [2, 3].map((id) => ({ id, user_data: { id } })),
  );

  blockUnblockUserWithUserID(2);
  socket.answer('block_user_with_user_id', { success: true });
  expect(getState()).toMatchObject({
    search: {
      followThemBack: [{ user_id: 3 }],
      mostPopularPodcasters: [{ user_data: { user_id: 3 } }],
    },
    groups: { otherMembers: [{ user_id: 3 }], currentGroupAdmins: [{ user_id: 2 }] },
    influencerUsersIDCache: [3],
    user: { newlyBlockedIDs: [2] },
    newFeed: { singleFeedItemObject: null },
  });
  expect(findRecords(getState(), 'commentsDataCache', [2, 3]).records).toMatchObject([{ id: 3 }]);

  blockUnblockUserWithUserID(2, true);
  socket.answer('unblock_user_with_user_id', { success: true });
  expect(getState().user.newlyBlockedIDs).toEqual([]);
});

describe('a group', () => {
  const inGroup = { group_id: 5 };
  const group = { ...inGroup, name: 'Old', is_group_private: false, member_count: 3 };
  const accepted = { ...inGroup, user_id: 2, accept_request: true };

  beforeEach(() => {
    hold('groups', {
      groupDetails: { ...group, is_user_member: true },
      otherUserGroupMembership: [group],
    });
    hold('search', { newlyCreatedGroups: [group, { ...group, group_id: 6 }] });
    serve({
      'v2/groups/details': { body: group },
      'v2/groups/update-group-details': {},
      'v2/groups/change-group-visibility': {},
      'v2/groups/accept-or-reject-join-request': {},
      'v2/groups/leave-group': {},
      'v2/groups/delete-group': {},
      'v2/groups/get-user-group-membership': () => ({ body: ownGroups }),
    });
  });
  let ownGroups: object[] = [];

  test.each([
    ['renamed', groups.updateGroupDetails({ ...inGroup, name: 'New' }), [], { name: 'New' }],
    [
      'made private',
      groups.changeGroupVisibility({ ...inGroup, is_private: true }),
      [],
      { is_group_private: true },
    ],
    ['left', groups.leaveGroup(inGroup), [], { member_count: 2 }],
    [
      'with a member accepted on its page',
      groups.acceptOrRejectJoinRequest(accepted),
      [{ ...group, member_count: 4 }],
      { member_count: 4 },
    ],
    [
      'with a member accepted in Alerts',
      acceptOrRejectJoinGroupRequest(accepted),
      [{ ...group, member_count: 4 }],
      { member_count: 4 },
    ],
  ])('%s is so in every copy', async (_, change, reloaded, expected) => {
    ownGroups = reloaded;
    await dispatch<Promise<unknown>>(change);
    await waitFor(() =>
      expect(getState()).toMatchObject({
        groups: { groupDetails: expected, otherUserGroupMembership: [expected] },
        search: {
          newlyCreatedGroups: [expected, { name: 'Old', is_group_private: false, member_count: 3 }],
        },
      }),
    );
  });

  test('that was joined by a link is joined in the search cards once its page has loaded', async () => {
    hold('search', { newlyCreatedGroups: [{ ...group, is_user_member: false }] });
    serve({ 'v2/groups/details': { body: { ...group, is_user_member: true } } });
    await dispatch(groups.getGroupDetails(5));
    expect(getState().search.newlyCreatedGroups).toMatchObject([{ is_user_member: true }]);
  });

  test('whose admin the user no longer is says so in its posts once it has loaded', async () => {
    const post = { feed_item_id: 1, group_id: 5, is_group_admin: true } as FeedItem;
    putSlices({ newFeed: { ...getState().newFeed, groupsFeedItems: [post] } });
    serve({ 'v2/groups/details': { body: { ...group, is_user_admin: false } } });
    await dispatch(groups.getGroupDetails(5));
    expect(getState().newFeed.groupsFeedItems).toMatchObject([{ is_group_admin: false }]);
  });

  test('that is deleted leaves every list', async () => {
    await dispatch(groups.deleteGroup(inGroup));
    expect(getState().groups.otherUserGroupMembership).toEqual([]);
    expect(getState().search.newlyCreatedGroups).toMatchObject([{ group_id: 6 }]);
  });
});

test('a post about an episode has the ratings and listeners that its page has loaded', async () => {
  const summary_listen_data = { listened_user_images: ['omar.jpg'], display_listen_count: 1 };
  const episode = { episode_id: 5, review_average: 3, rating_count: 1, summary_listen_data };
  const post = { feed_item_id: 1, linked_entity_data: episode };
  putSlices({ newFeed: { ...getState().newFeed, followingFeedItems: [post as FeedItem] } });

  const loaded = {
    episode_id: 5,
    review_average: 3.5,
    rating_count: 2,
    summary_listen_data: { listened_user_images: ['dana.jpg'], display_listen_count: 2 },
  };
  serve({ 'v2/episode/details/': { body: loaded } });
  await dispatch(getEpisodeInfo(5));
  expect(getState().newFeed.followingFeedItems[0]?.linked_entity_data).toEqual({
    episode_id: 5,
    review_average: 3.5,
    rating_count: 2,
    summary_listen_data: { listened_user_images: ['dana.jpg'], display_listen_count: 2 },
  });
});

test('a post about a list has the covers of what is in it, also after a change from elsewhere', async () => {
  const socket = await joinNetwork();
  const images = ['a.jpg', 'b.jpg'];
  const posts = ['a.jpg', 'own.jpg'].map(
    (image) => ({ linked_entity_data: { playlist_id: 5, images, image } }) as FeedItem,
  );
  putSlices({ newFeed: { ...getState().newFeed, profileFeedItems: posts } });
  const shown = async (image_array?: string[]) => {
    await awaitPlaylistChange(5, Promise.resolve({ ok: true }));
    socket.answer('get_playlists_for_ids', { playlists: [{ id: 5, image_array }] });
    await new Promise(setImmediate);
    return getState().newFeed.profileFeedItems.map((post) => post.linked_entity_data);
  };
  expect(await shown(['b.jpg'])).toMatchObject([{ images: ['b.jpg'] }, { images: ['b.jpg'] }]);
  // Without covers, the card shows the list's own picture.
  expect(await shown()).toEqual([
    { playlist_id: 5, images: [], image: '' },
    { playlist_id: 5, images: [], image: 'own.jpg' },
  ]);
});

test('a featured list follows its new title, and goes when it is deleted', async () => {
  const socket = await joinNetwork();
  hold('search', { editorsList: [{ playlist_id: 5, playlist_title: 'Old', images: [] }] });

  const reloaded = getPlaylistDetailsInRedux(5);
  socket.answer('get_playlists_for_ids', { playlists: [{ id: 5, title: 'New' }] });
  await reloaded;
  expect(getState().search.editorsList[0]?.playlist_title).toBe('New');

  const deletion = deletePlaylist(5);
  socket.answer('delete_playlist');
  await deletion;
  expect(getState().search.editorsList).toEqual([]);
});
