import { change } from '@/core/requests/changes';
import { latestRequest } from '@/core/requests/latestRequest';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState, type RootState } from '@/core/store';
import { isHiddenIn, subjectOf } from '@/server/ownPosts/knownPosts';
import { protect } from '@/server/protections';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { rateEpisode } from '@/state/feed/rateEpisode';
import { setPendingFeedSwitch, setPlayingEpisodeStarRating } from './PlayerActions';

// The playing episode's rating and feed visibility: optimistic updates, rolled back on failure.

/** The playing episode's id, which is known before its record has loaded. */
const playingID = ({ episodePlayer } = getState()) => episodePlayer.playerControlState.episodeID;

const latestRating = latestRequest();

export async function rate(stars: number): Promise<void> {
  const episodeID = playingID();
  if (episodeID === null) return;

  const isLatest = latestRating();
  dispatch(setPlayingEpisodeStarRating(stars));
  const isAccepted = await rateEpisode(episodeID, stars);
  if (!isLatest()) return;
  if (isAccepted) {
    dispatch(getReviewsForEpisodePage(episodeID));
    return;
  }
  if (playingID() !== episodeID) return;
  const { playingEpisodeDetails: episode } = getState().episodePlayer;
  dispatch(setPlayingEpisodeStarRating(episode?.user_episode_rating ?? 0));
}

/** Whether the user's posts about the playing episode are hidden, counting a pending change. */
export function isHiddenFromFeed(state: RootState): boolean {
  const { pendingFeedSwitch: pending } = state.episodePlayer;
  const episodeID = playingID(state);
  return pending && pending.episodeID === episodeID
    ? pending.isHidden
    : isHiddenIn(state, subjectOf('episode', episodeID));
}

/**
 * Hides the user's listen to an episode, or shows it, by posting it anew. Later posts about this
 * episode get the same visibility. Without a user action, a failure isn't reported.
 */
export function setHiddenFromFeed(
  episodeID: number,
  isHidden: boolean,
  isAutomatic = false,
): Promise<RequestResult> {
  const post = createFeedItem({
    linkedID: episodeID,
    linkedType: 'episode',
    isHidden,
    isAutomatic,
  });
  return protect({ kind: 'posts about episode', id: episodeID }, isHidden, () =>
    change({
      thing: `feed switch ${episodeID}`,
      part: '',
      before: !isHidden,
      value: isHidden,
      show(value, isPending) {
        const { pendingFeedSwitch: shown } = getState().episodePlayer;
        if (isPending) dispatch(setPendingFeedSwitch({ episodeID, isHidden: value }));
        else if (shown?.episodeID === episodeID) dispatch(setPendingFeedSwitch(null));
      },
      send: () => dispatch(post),
    }),
  );
}

/** Toggles "Show on my feed" for the playing episode. */
export async function switchFeed(): Promise<void> {
  const episodeID = playingID();
  if (episodeID !== null) await setHiddenFromFeed(episodeID, !isHiddenFromFeed(getState()));
}
