import { APIMethod } from '@/core/constants/server';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import type { ID } from '../catalogue/records';
import { type MarkName, marks } from './marks';

/** Changes of one mark that the server has not answered yet. */
interface Changes {
  underWay: number;
  /** What the server has, as far as it has told. */
  isSet: boolean;
  isAnyRefused: boolean;
}

const unanswered = new Map<string, Changes>();

/**
 * Sets a mark, which every list shows at once. After a refusal the mark goes back to what the server
 * has; if the user has changed it again meanwhile, that waits for the last answer.
 */
const setMark =
  (name: MarkName, id: ID, isSet: boolean, others: object = {}): DeferredAction<Promise<Reply>> =>
  async (dispatch) => {
    const { path, types, ...fields } = marks[name];
    const bodyOf = (value: boolean) => ({ ...others, [fields.id]: id, [fields.isSet]: value });

    const key = `${name} ${id}`;
    const changes = unanswered.get(key) ?? { underWay: 0, isSet: !isSet, isAnyRefused: false };
    unanswered.set(key, changes);
    changes.underWay += 1;
    const reply = await dispatch(
      sendServerRequestUtility({
        path,
        ...types,
        method: APIMethod.POST,
        body: bodyOf(isSet),
        onSuccess: () => {
          changes.isSet = isSet;
        },
        onFailure: () => {
          changes.isAnyRefused = true;
        },
      }),
    );
    changes.underWay -= 1;
    if (changes.underWay === 0) {
      unanswered.delete(key);
      if (changes.isAnyRefused) {
        dispatch({ type: types.requestType, payload: bodyOf(changes.isSet) });
      }
    }
    return reply;
  };

export const likeUnlikeFeedItem = (feedItemID: number, isLiked: boolean) =>
  setMark('like', feedItemID, isLiked);

/** Hides a post from everybody but its author, who is the user, or shows it to them again. */
export const setFeedItemPrivacy = (feedItemID: number, isPrivate: boolean) =>
  setMark('hide', feedItemID, isPrivate);

export const pinUnpinFeedItem = (groupID: number, feedItemID: number, isPinned: boolean) =>
  setMark('pin', feedItemID, isPinned, { group_id: groupID });

export const bookmarkEpisode = (change: { episode_id: number; is_bookmarked: boolean }) =>
  setMark('bookmarkEpisode', change.episode_id, change.is_bookmarked);

export const bookmarkPlaylist = (change: { playlist_id: number; is_bookmarked: boolean }) =>
  setMark('bookmarkPlaylist', change.playlist_id, change.is_bookmarked);
