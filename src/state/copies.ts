import { type ID, isSameID } from '@/core/records/ids';
import { changeNested, type Fields, type NestedChange, nestedRecords } from '@/core/records/nested';
import { anything, isRecord, list, text } from '@/core/records/shapes';
import type { Action, RootState } from '@/core/store';
import { PLAYLIST_DELETED } from '@/server/caches/DataCacheActions';
import type { PlaylistRecord } from '@/server/caches/entityRecords';
import { EpisodeActions } from './catalogue/EpisodeActions';
import type { EpisodeDetails } from './catalogue/records';
import { GroupsActions } from './groups/GroupsActions';
import { membershipAfter } from './groups/membershipStatus';
import type { GroupDetails, GroupTexts, InGroup } from './groups/records';
import { PlaylistActions } from './playlists/PlaylistActions';
import { USER_BLOCKED, UserActions } from './user/UserActions';

/**
 * Responses embed people, groups and playlists in each other, so the slices hold many copies of
 * each. The rules here find the copies by id at any depth, so a new list stays in sync without
 * extra code.
 */

/** The slices that hold such copies. The entity caches refer to each other by id instead. */
const slicesWithCopies = [
  'episodes',
  'groups',
  'newFeed',
  'notifications',
  'playlists',
  'podcasts',
  'search',
  'slots',
  'social',
  'user',
] as const;

/**
 * What an action changes in the copies. `before` and `after` are the state before and after the
 * slice reducers.
 */
type Rule<Payload = never> = (
  payload: Payload,
  before: RootState,
  after: RootState,
) => NestedChange | undefined;

const ownIdentityIn = ({ user: { userProfileData: own } }: RootState) => ({
  first_name: own.first_name,
  last_name: own.last_name,
  username: own.username,
  user_bio: own.user_bio,
  profile_image: own.user_image,
  profile_url: own.user_image,
});

/**
 * Replaces the user's picture in a row of avatars. Such rows have URLs but no ids, so the default
 * picture, which many people share, is never replaced.
 */
function withAvatar(avatars: unknown, former?: string, picture?: string) {
  const urls = list(text)(avatars);
  if (!former || former.includes('default_profile') || !urls?.includes(former)) return;
  return urls.map((url) => (url === former ? picture : url));
}

const ownIdentityChanged: Rule = (_, before, after) => {
  const [former, identity] = [ownIdentityIn(before), ownIdentityIn(after)];
  const ownID = after.user.userProfileData.user_id;
  if (JSON.stringify(former) === JSON.stringify(identity)) return undefined;

  const avatars = (given: unknown) =>
    withAvatar(given, former.profile_image, identity.profile_image);
  return {
    fieldsOf: (record) => ({
      ...(ownID !== undefined && (record.user_id ?? record.id) === ownID && identity),
      created_by: record.created_by === former.username ? identity.username : undefined,
      member_pictures: avatars(record.member_pictures),
      listened_user_images: avatars(record.listened_user_images),
    }),
  };
};

/** A mention in a text is a person with the position of the mention. */
const isMention = (row: Fields) => 'position' in row;

const personBlocked: Rule<number> = (userID) => ({
  isGone: (row) => {
    const person = row.user_data ?? row.user_details ?? row;
    // Mentions stay in their text. Admins stay too: their number decides who may leave a group.
    return isRecord(person) && person.user_id === userID && !isMention(row) && !row.is_admin;
  },
});

const isOfGroup = (groupID: ID) => (record: Fields) => isSameID(groupID, record.group_id as ID);

const inGroup = (groupID: ID, fields: Fields): NestedChange => ({
  fieldsOf: (record) => isOfGroup(groupID)(record) && fields,
});

/**
 * Only the server knows a group's photo and members, and what others have made of the user.
 * So any response with these fields updates all copies.
 */
const groupsLoaded = (groups: GroupDetails[]): NestedChange => {
  const byID = new Map<unknown, Fields>(
    groups.map((group) => [
      group.group_id,
      {
        group_photo: group.group_photo,
        member_count: group.member_count,
        member_pictures: group.member_pictures,
        is_user_member: group.is_user_member,
        is_user_pending: group.is_user_pending,
        is_user_admin: group.is_user_admin,
        // The same in a post of the group.
        is_group_admin: group.is_user_admin,
      },
    ]),
  );
  return { fieldsOf: ({ group_id }) => byID.get(group_id) ?? false };
};

/** The same request also withdraws a join request, which doesn't change the member count. */
const groupLeft: Rule<InGroup> = ({ group_id }, { groups, search, slots }) => {
  const isTarget = isOfGroup(group_id);
  const own = nestedRecords([groups, search, slots]).find(
    (one) => isTarget(one) && one.is_user_member,
  );
  const member_count = typeof own?.member_count === 'number' ? own.member_count - 1 : undefined;
  return inGroup(group_id, { ...membershipAfter.leaving, member_count });
};

/**
 * The user's own review changes the average and the listeners, which are then loaded with the
 * episode.
 */
const episodeLoaded: Rule<EpisodeDetails> = (episode) => {
  const { episode_id, review_average, rating_count, summary_listen_data } = episode;
  const counts = { review_average, rating_count, summary_listen_data };
  return { fieldsOf: (record) => isSameID(episode_id, record.episode_id as ID) && counts };
};

const playlistLoaded: Rule<PlaylistRecord | null> = (playlist) => ({
  fieldsOf: ({ playlist_id, images, image }) =>
    playlist !== null &&
    playlist_id === playlist.id && {
      playlist_title: playlist.title,
      playlist_description: playlist.description,
      playlist_duration: playlist.total_time,
      images: playlist.image_array ?? [],
      // Either the cover of an item, which may have been removed, or the playlist's own picture.
      image: list(anything)(images)?.includes(image) ? '' : image,
    },
});

const rules: Record<string, Rule> = {
  [UserActions.GET_USER_PROFILE_DATA_SUCCESS]: ownIdentityChanged,
  [UserActions.CHANGE_USER_PROFILE_DATA]: ownIdentityChanged,
  [UserActions.CHANGE_PROFILE_IMAGE_REQUEST]: ownIdentityChanged,
  [USER_BLOCKED]: personBlocked,

  [GroupsActions.UPDATE_GROUP_DETAILS_SUCCESS]: ({ group_id, ...texts }: InGroup & GroupTexts) =>
    inGroup(group_id, { ...texts, group_name: texts.name }),
  [GroupsActions.CHANGE_GROUP_VISIBILITY_SUCCESS]: (sent: InGroup & { is_private: boolean }) =>
    inGroup(sent.group_id, { is_group_private: sent.is_private }),
  [GroupsActions.GET_GROUP_DETAILS_SUCCESS]: (group: GroupDetails) => groupsLoaded([group]),
  [GroupsActions.GET_USER_GROUP_MEMBERSHIP_SUCCESS]: groupsLoaded,
  [GroupsActions.LEAVE_GROUP_SUCCESS]: groupLeft,
  [GroupsActions.DELETE_GROUP_SUCCESS]: ({ group_id }: InGroup) => ({
    isGone: isOfGroup(group_id),
  }),

  [EpisodeActions.GET_EPISODE_INFO_SUCCESS]: episodeLoaded,
  [PlaylistActions.GET_PLAYLIST_DETAILS_SUCCESS]: playlistLoaded,
  [PLAYLIST_DELETED]: (playlistID: number) => ({
    isGone: (row) => {
      const playlist = row.linked_entity_data ?? row;
      return isRecord(playlist) && playlist.playlist_id === playlistID;
    },
  }),
};

/** Runs after the slice reducers and applies the action's change to every copy. */
export function withCopiesChanged(before: RootState, after: RootState, action: Action): RootState {
  const change = rules[action.type]?.(action.payload as never, before, after);
  if (!change) return after;
  const slices = slicesWithCopies.map((key) => [key, changeNested(after[key], change)] as const);
  const changed = slices.filter(([key, slice]) => slice !== after[key]);
  return changed.length > 0 ? { ...after, ...Object.fromEntries(changed) } : after;
}
