import { latestAsked } from '@/core/requests/latestAsked';
import { dispatch, getState } from '@/core/store';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { isHiddenFromFeed, setHiddenFromFeed } from '@/state/feed/hiddenEpisodes';
import { rateEpisode } from '@/state/feed/rateEpisode';
import { setPlayingEpisodeStarRating } from './PlayerActions';

// What the user thinks of the episode that plays. It shows at once, and goes back when it is refused.

const playingEpisode = () => getState().episodePlayer.playingEpisodeDetails;

const latestRating = latestAsked();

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

/** Posts the listen, to everybody or to the user alone, as the posts about this episode go from now on. */
export async function switchFeed(): Promise<void> {
  const episodeID = playingEpisode()?.episode_id;
  if (episodeID === undefined) return;

  const isHidden = !isHiddenFromFeed(episodeID);
  setHiddenFromFeed(episodeID, isHidden);
  const reply = await dispatch(
    createFeedItem({ linkedID: episodeID, linkedType: 'episode', isHidden }),
  );
  if (reply.ok) dispatch(setRefreshTrigger(true, 'profile_feed'));
  else setHiddenFromFeed(episodeID, !isHidden);
}
