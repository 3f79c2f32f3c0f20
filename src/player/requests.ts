import { playerUserAgent } from '@/core/constants/appInfo';
import * as shape from '@/core/records/shapes';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { getState } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { askHost } from '@/platform/audio/sources';
import { playingEpisode } from './records';

const isStillOpen = (episodeID: number) => () => {
  const { isPlayerOpen, episodeID: current } = getState().episodePlayer.playerControlState;
  return isPlayerOpen && current === episodeID;
};

export const fetchEpisode = (episodeID: number) =>
  sendServerRequestUtility({
    path: withQuery('episode/details', { episodeId: episodeID }),
    answer: playingEpisode,
    isStillWanted: isStillOpen(episodeID),
    toast: 'all',
  });

/** Fetches the server's playback position, in seconds. */
export const getMyListenProgress = (episodeID: number) =>
  sendServerRequestUtility({
    path: withQuery('episode/my-listen-progress', { episodeId: episodeID }),
    ...requestTypes('GET_MY_LISTEN_PROGRESS'),
    answer: shape.partial({ played_duration: shape.number }),
    toast: 'none',
  });

export const postMyListenProgress = (
  episodeID: number,
  playedDuration: string,
  totalDuration: number | undefined,
  isPlayed = false,
) =>
  sendServerRequestUtility({
    path: 'episode/set-listen-progress',
    ...requestTypes('POST_MY_LISTEN_PROGRESS'),
    body: {
      episode_id: episodeID,
      played_duration: playedDuration,
      total_duration: totalDuration,
      is_played: isPlayed,
    },
    toast: 'none',
  });

const nextEpisode = shape.partial({
  /** -1 when there is none. */
  episode_id: shape.number,
  episode_data: playingEpisode,
});

export const fetchNextEpisode = (episodeID: number, playlistID: number | null) =>
  sendServerRequestUtility({
    path: withQuery('player/next-episode', {
      episode_id: episodeID,
      playlist_id: playlistID || null,
    }),
    answer: nextEpisode,
    isStillWanted: isStillOpen(episodeID),
    toast: 'none',
  });

/** Reports to the server that the episode's audio can't be played. */
export function autoReportIssue(episodeID: number): void {
  sendAPIRequest(withQuery('player/auto-report-issue', { episode_id: episodeID }));
}

/** The longest file extension. A URL with a longer ending doesn't point to a file. */
const maxExtensionLength = 5;

/** In milliseconds. */
const audioCheckTimeout = 15_000;

type AudioCheck = { address: string } | 'missing' | 'unreachable';

/**
 * Checks that a URL serves a file, and returns the final URL after redirects. Only a URL that has
 * never played must also look like a file's.
 */
export async function checkAudio(address: string, hasPlayed: boolean): Promise<AudioCheck> {
  if (!address) return 'missing';
  const answer = await askHost({ address, userAgent: playerUserAgent }, audioCheckTimeout);
  if (!answer) return 'unreachable';
  const extension = answer.url.split(/[#?]/)[0]?.split('.').at(-1)?.trim() ?? '';
  const isAudio = hasPlayed || extension.length <= maxExtensionLength;
  return answer.ok && isAudio ? { address: answer.url } : 'missing';
}
