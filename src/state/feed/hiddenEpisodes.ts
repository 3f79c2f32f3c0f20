import { dispatch, getState } from '@/core/store';
import {
  addEpisodeInPrivateEpisodesList,
  removeEpisodeFromPrivateEpisodesList,
} from '../catalogue/EpisodeActionCreators';

// Listens and stars are posted with a word on who sees them, which must not undo what the user chose.

export const isHiddenFromFeed = (episodeID: number): boolean =>
  getState().episodes.privateEpisodesList.includes(episodeID);

export function setHiddenFromFeed(episodeID: number, isHidden: boolean): void {
  if (isHiddenFromFeed(episodeID) === isHidden) return;
  const change = isHidden ? addEpisodeInPrivateEpisodesList : removeEpisodeFromPrivateEpisodesList;
  dispatch(change(episodeID));
}
