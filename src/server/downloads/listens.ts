import { continueListeningCutoffPercentage } from '@/core/constants/lists';
import { getState } from '@/core/store';
import { putSlice, removeFromList } from '../caches/slices';
import { idPage } from '../commands/answers';
import { command, type Outcome } from '../commands/command';
import { checkWebSocketConnectionExists } from '../socket/connection';
import { getDownloadEntry, putDownloadEntry } from './entries';

/**
 * The list of episodes to continue listening to. The positions in episodes aren't here: see
 * `player/positions.ts`.
 */

const maxContinueListening = 10;

export const getContinueListeningEpisodeIDs = command('get_continue_listening_episode_ids', {
  fields: (count: number | null = maxContinueListening) => ({ result_count: count }),
  answer: idPage('episode_ids'),
  onAnswer: ({ episode_ids }) =>
    putSlice('continueListeningEpisodesIDCache', episode_ids.slice(0, maxContinueListening)),
});

const sendRemoval = command('remove_continue_listening_with_episode_id', {
  fields: (episodeID: number) => ({ episode_id: episodeID }),
  optimisticUpdate: (episodeID) => removeFromList('continueListeningEpisodesIDCache', episodeID),
  onAnswer: () => getContinueListeningEpisodeIDs(),
});

function forgetListen(
  key: 'playedOfflineEpisodesDataCache' | 'playedEpisodesDataCache',
  episodeID: number,
): void {
  const { [episodeID]: listen, ...others } = getState()[key] ?? {};
  if (listen) putSlice(key, others);
}

export function removeContinueListeningWithEpisodeID(episodeID: number): Promise<Outcome> {
  forgetListen('playedOfflineEpisodesDataCache', episodeID);
  forgetListen('playedEpisodesDataCache', episodeID);
  return sendRemoval.whenConnected(episodeID);
}

// Not used by the app yet.

const sendListen = command('create_episode_listen_progress', {
  fields: (episodeID: number, played: number, total: number, isPlayed: boolean) => ({
    episode_id: episodeID,
    played_duration: played,
    total_duration: total,
    is_played: isPlayed,
  }),
  onAnswer: (_, episodeID) => forgetListen('playedOfflineEpisodesDataCache', episodeID),
});

/**
 * Saves how many seconds of an episode have been played: on the server, or in the download's entry
 * while there is no connection.
 */
export function createEpisodeListenProgress(
  podcastID: number,
  episodeID: number,
  played: number,
  total: number,
  isPlayed: boolean,
): void {
  const isUnfinished = total > 0 && played / total < continueListeningCutoffPercentage;
  removeFromList('continueListeningEpisodesIDCache', episodeID);

  if (checkWebSocketConnectionExists()) {
    const others = getState().continueListeningEpisodesIDCache;
    if (isUnfinished) putSlice('continueListeningEpisodesIDCache', [episodeID, ...others]);
    sendListen(episodeID, played, total, isPlayed);
    return;
  }

  forgetListen('playedOfflineEpisodesDataCache', episodeID);
  const entry = getDownloadEntry(podcastID, episodeID);
  if (entry) {
    const listen = { episodeID, podcastID, position: played, duration: total, isPlayed };
    const listened = { ...entry, ...listen, timestamp: Date.now() };
    putDownloadEntry(podcastID, episodeID, listened);
    const others = getState().playedOfflineEpisodesDataCache;
    if (isUnfinished) {
      putSlice('playedOfflineEpisodesDataCache', { ...others, [episodeID]: listened });
    }
  }
}

/** Uploads the progress of offline playback. Entries that the server doesn't accept are kept. */
export function uploadOfflineListens(): void {
  if (!checkWebSocketConnectionExists()) return;

  const listens = Object.values(getState().playedOfflineEpisodesDataCache ?? {});
  const highestIDFirst = listens.sort((a, b) => (b.episodeID ?? 0) - (a.episodeID ?? 0));
  for (const { episodeID, podcastID, position = 0, duration = 0 } of highestIDFirst) {
    const played = Math.trunc(position);
    const total = Math.trunc(duration);
    if (podcastID && episodeID && played && total) {
      createEpisodeListenProgress(podcastID, episodeID, played, total, played >= total - 2);
    }
  }
  getContinueListeningEpisodeIDs();
}
