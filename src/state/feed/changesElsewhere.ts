import { changeRows } from '@/core/records/changeRows';
import { EpisodeActions } from '../catalogue/EpisodeActions';
import type { EpisodesSlice } from '../catalogue/episodeReducer';
import { type FollowChange, followFlags } from '../user/followChange';
import type { UserDetails } from '../user/records';
import { UserActions } from '../user/UserActions';
import { changePosts } from './heldPosts';
import { marks, showMark } from './marks';
import type { NewFeedSlice } from './newFeedSlice';

function followChanged(
  slice: NewFeedSlice,
  { userID, ...status }: FollowChange,
): Partial<NewFeedSlice> {
  const flags = followFlags(status);
  const isMeant = ({ user_id }: UserDetails) => user_id === userID;
  const { following, not_following, all } = slice.likeUsersObject;
  return {
    ...changePosts(
      slice,
      ({ user_details: author }) => Boolean(author && isMeant(author)),
      ({ user_details: author }) => ({ user_details: author && { ...author, ...flags } }),
    ),
    likeUsersObject: [following, not_following, all].some((people) => people.some(isMeant))
      ? {
          following: changeRows(following, isMeant, flags),
          not_following: changeRows(not_following, isMeant, flags),
          all: changeRows(all, isMeant, flags),
        }
      : slice.likeUsersObject,
  };
}

/** What is done on other pages to the people and the episodes that posts show. */
export const changesElsewhere = {
  [UserActions.SET_UPDATE_FOLLOW_STATUS_USER_ID]: followChanged,
  [EpisodeActions.UPDATE_BOOKMARK_SYNC_STATE]: (
    slice: NewFeedSlice,
    { episodeID, isBookmarked }: EpisodesSlice['episodeBookmarkSyncState'],
  ) => showMark(slice, marks.bookmarkEpisode, episodeID, isBookmarked),
};
