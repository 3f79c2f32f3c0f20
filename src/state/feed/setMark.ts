import { APIMethod } from '@/core/constants/server';
import type { ID } from '@/core/records';
import { changesInTurn } from '@/core/requests/changesInTurn';
import type { Ending } from '@/core/requests/Ending';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { changeRecord } from '@/server/caches/entityCaches';
import { episodeOfPost } from './heldPosts';
import { setHiddenFromFeed } from './hiddenEpisodes';
import { type MarkName, marks } from './marks';
import { sendOwnChange } from './ownChanges';

const changeInTurn = changesInTurn<boolean>();

/** The cached records learn of a bookmark too: lists and downloads are played from there. */
const bookmarkCaches: Partial<Record<MarkName, 'episodesDataCache' | 'playlistsDataCache'>> = {
  bookmarkEpisode: 'episodesDataCache',
  bookmarkPlaylist: 'playlistsDataCache',
};

/** Sets a mark, which every list shows at once; after a refusal they show what the server has. */
const setMark =
  (name: MarkName, id: ID, isSet: boolean, others: object = {}): DeferredAction<Promise<Ending>> =>
  (dispatch) => {
    const { path, types, ...fields } = marks[name];
    const bodyOf = (value: boolean) => ({ ...others, [fields.id]: id, [fields.isSet]: value });
    const show = (value: boolean) => dispatch({ type: types.requestType, payload: bodyOf(value) });
    const send = () =>
      dispatch(
        sendServerRequestUtility({
          path,
          ...types,
          method: APIMethod.POST,
          body: bodyOf(isSet),
          toast: 'all',
        }),
      );
    show(isSet);
    return changeInTurn({
      key: `${name} ${id}`,
      before: !isSet,
      value: isSet,
      send: () => sendOwnChange({ show: () => show(isSet) }, send),
      settle: (held) => {
        show(held);
        const cache = bookmarkCaches[name];
        if (cache) changeRecord(cache, Number(id), { bookmarked: held });
      },
    });
  };

export const likeUnlikeFeedItem = (feedItemID: number, isLiked: boolean) =>
  setMark('like', feedItemID, isLiked);

/** Hides a post from everybody but its author, who is the user, or shows it to them again. */
export const setFeedItemPrivacy =
  (feedItemID: number, isPrivate: boolean): DeferredAction<Promise<Ending>> =>
  async (dispatch, getState) => {
    const episodeID = episodeOfPost(getState().newFeed, feedItemID);
    const reply = await dispatch(setMark('hide', feedItemID, isPrivate));
    if (!reply.ok) return reply;
    changeRecord('feedItemDataCache', feedItemID, { is_hidden: isPrivate });
    if (episodeID) setHiddenFromFeed(episodeID, isPrivate);
    return reply;
  };

export const pinUnpinFeedItem = (groupID: number, feedItemID: number, isPinned: boolean) =>
  setMark('pin', feedItemID, isPinned, { group_id: groupID });

export const bookmarkEpisode = (change: { episode_id: number; is_bookmarked: boolean }) =>
  setMark('bookmarkEpisode', change.episode_id, change.is_bookmarked);

export const bookmarkPlaylist = (change: { playlist_id: number; is_bookmarked: boolean }) =>
  setMark('bookmarkPlaylist', change.playlist_id, change.is_bookmarked);
