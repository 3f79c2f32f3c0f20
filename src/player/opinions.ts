import { changeQueue } from '@/core/requests/changeQueue';
import { latestRequest } from '@/core/requests/latestRequest';
import { dispatch, getState, type RootState } from '@/core/store';
import { isHiddenIn, subjectOf } from '@/server/ownPosts/knownPosts';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { rateEpisode } from '@/state/feed/rateEpisode';
import { setPendingFeedSwitch, setPlayingEpisodeStarRating } from './PlayerActions';

// What the user thinks of the episode that plays. It shows at once, and goes back when it is refused.

const playingEpisode = () => getState().episodePlayer.playingEpisodeDetails;

const latestRating = latestRequest();

export async function rate(stars: number): Promise<void> {
  const episodeID = playingEpisode()?.episode_id;
  if (episodeID === undefined) return;

  const isLatest = latestRating();
  dispatch(setPlayingEpisodeStarRating(stars));
  const isAccepted = await dispatch(rateEpisode(episodeID, stars));
  if (!isLatest()) return;
  if (isAccepted) {
    dispatch(getReviewsForEpisodePage(episodeID));
    return;
  }
  const episode = playingEpisode();
  if (episode?.episode_id !== episodeID) return;
  dispatch(setPlayingEpisodeStarRating(episode.user_episode_rating ?? 0));
}

/** Whether the posts about the playing episode are hidden, or the user has just asked for that. */
export function isHiddenFromFeed(state: RootState): boolean {
  const { playingEpisodeDetails, pendingFeedSwitch: pending } = state.episodePlayer;
  const episodeID = playingEpisodeDetails?.episode_id;
  return pending && pending.episodeID === episodeID
    ? pending.isHidden
    : isHiddenIn(state, subjectOf('episode', episodeID));
}

const queueFeedSwitch = changeQueue<boolean>();

/** Posts the listen, to everybody or to the user alone, as the posts about this episode go from now on. */
export async function switchFeed(): Promise<void> {
  const episodeID = playingEpisode()?.episode_id;
  if (episodeID === undefined) return;

  const isHidden = !isHiddenFromFeed(getState());
  dispatch(setPendingFeedSwitch({ episodeID, isHidden }));
  await queueFeedSwitch({
    key: episodeID,
    before: !isHidden,
    value: isHidden,
    send: () => dispatch(createFeedItem({ linkedID: episodeID, linkedType: 'episode', isHidden })),
    settle: () => {
      const { pendingFeedSwitch } = getState().episodePlayer;
      if (pendingFeedSwitch?.episodeID === episodeID) dispatch(setPendingFeedSwitch(null));
    },
  });
}
