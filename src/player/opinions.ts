import { latestAsked } from '@/core/requests/latestAsked';
import { dispatch, getState } from '@/core/store';
import {
  addEpisodeInPrivateEpisodesList,
  getReviewsForEpisodePage,
  removeEpisodeFromPrivateEpisodesList,
} from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { rateEpisode } from '@/state/feed/rateEpisode';
import { setPlayingEpisodeStarRating } from './PlayerActions';

// What the user thinks of the episode that plays. It shows at once, and goes back when it is refused.

const playingEpisode = () => getState().episodePlayer.playingEpisodeDetails;

export const isHiddenFromFeed = (episodeID: number): boolean =>
  getState().episodes.privateEpisodesList.includes(episodeID);

const latestRating = latestAsked();

export async function rate(stars: number): Promise<void> {
  const episodeID = playingEpisode()?.episode_id;
  if (episodeID === undefined) return;

  const isLatest = latestRating();
  dispatch(setPlayingEpisodeStarRating(stars));
  const isAccepted = await dispatch(
    rateEpisode(episodeID, stars, { isHidden: isHiddenFromFeed(episodeID) }),
  );
  if (!isLatest()) return;
  if (isAccepted) {
    dispatch(getReviewsForEpisodePage(episodeID));
    return;
  }
  const episode = playingEpisode();
  if (episode?.episode_id !== episodeID) return;
  dispatch(setPlayingEpisodeStarRating(episode.user_episode_rating ?? 0));
}

const setHidden = (episodeID: number, isHidden: boolean): void => {
  if (isHiddenFromFeed(episodeID) === isHidden) return;
  const change = isHidden ? addEpisodeInPrivateEpisodesList : removeEpisodeFromPrivateEpisodesList;
  dispatch(change(episodeID));
};

/** Posts the listen, to everybody or to the user alone, as the posts about this episode go from now on. */
export async function switchFeed(): Promise<void> {
  const episodeID = playingEpisode()?.episode_id;
  if (episodeID === undefined) return;

  const isHidden = !isHiddenFromFeed(episodeID);
  setHidden(episodeID, isHidden);
  const reply = await dispatch(
    createFeedItem({ linkedID: episodeID, linkedType: 'episode', isHidden }),
  );
  if (reply.ok) dispatch(setRefreshTrigger(true, 'profile_feed'));
  else setHidden(episodeID, !isHidden);
}
