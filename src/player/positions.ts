import { change } from '@/core/requests/changes';
import { latestRequest } from '@/core/requests/latestRequest';
import { isRefusal } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { audio } from '@/platform/audio';
import { setSavedPosition } from './PlayerActions';
import type { PlayingEpisode, SavedPosition } from './records';
import { getMyListenProgress, postMyListenProgress } from './requests';

/**
 * Where the user is in each episode. The server has the latest position of all devices, so that is
 * where an episode continues. This phone saves its own positions for two cases:
 *
 * - The server hasn't answered yet, or can't be reached. The episode then starts at this phone's
 *   position, or else at the one in its record.
 * - The server doesn't have this phone's position yet. It then gets that, unless the user has gone
 *   further on another device.
 */

// All in seconds.

/** This close to its end, an episode counts as played, and its next playback starts over. */
const endMargin = 3;
/** The first and last seconds, such as an outro, don't count for `listenStage`. */
const outro = 20;
/** The app may end before it has saved what it has just reported: at most these last seconds. */
const unsaved = 5;
/** Positions up to this one aren't reported. */
export const earliestReport = 3;

/** Whether a position counts as the end. False without a length, which many feeds omit. */
export const isFinished = (position: number, length: number | undefined): boolean =>
  Boolean(length) && Math.round(position) >= Math.round(Number(length)) - endMargin;

/**
 * Whether an episode is offered as new, begun or finished after `heard` seconds of listening. An
 * episode of unknown length never counts as finished.
 */
export function listenStage(heard = 0, length = 0): 'new' | 'begun' | 'heard' {
  if (heard > 0 && length > 0 && heard >= length - outro) return 'heard';
  return heard > outro ? 'begun' : 'new';
}

export const savedPositionOf = (episodeID: number): SavedPosition | undefined =>
  getState().episodePlayer.savedPositions.find((saved) => saved.episodeID === episodeID);

/**
 * The open episode's length. The audio's own counts where it is longer than the feed says, as with
 * inserted advertisements.
 */
export function lengthOf({ episode_id, audio_length }: PlayingEpisode): number | undefined {
  const actual = Math.floor(audio.progress().duration) || savedPositionOf(episode_id)?.length || 0;
  return actual > (audio_length ?? 0) ? actual : audio_length;
}

function update(episodeID: number, change: (saved: SavedPosition) => Partial<SavedPosition>): void {
  const saved = savedPositionOf(episodeID);
  if (saved) dispatch(setSavedPosition({ ...saved, ...change(saved) }));
}

/** What this phone knows of the user's position: how far they have heard, and where playback was. */
export function lastPosition({ episode_id, played_duration = 0 }: PlayingEpisode) {
  const saved = savedPositionOf(episode_id);
  return saved
    ? { heard: saved.position, playback: saved.playback }
    : { heard: played_duration, playback: played_duration };
}

/** Saves where playback is, and that the user has heard the episode up to there or to `heard`. */
export function savePosition(
  episode: PlayingEpisode,
  playback: number,
  { heard = 0, isAtEnd = false } = {},
): void {
  const { episode_id: episodeID, played_duration } = episode;
  const length = lengthOf(episode);
  const last = savedPositionOf(episodeID);
  const position = Math.round(Math.max(playback, heard));
  const isPlayed = isAtEnd || isFinished(position, length);
  // The end is reported once, so the last seconds of an episode count as one position.
  const tolerance = isPlayed ? endMargin : 0;
  const isKnown =
    last && isPlayed === Boolean(last.isPlayed) && Math.abs(position - last.position) <= tolerance;
  const changed = { episodeID, position, length, isPlayed, isSent: false };
  const saved = isKnown ? last : { onServer: played_duration, ...last, ...changed };
  dispatch(setSavedPosition({ ...saved, playback }));
}

/** False during a sign-in too: the user isn't known then, and may not be the one who listened. */
const isUnsent = ({ isSent, position }: SavedPosition): boolean =>
  !isSent && position > earliestReport && getLoggedInUserId() !== undefined;

/** Guards against a response that is older than this phone's last report. */
const latestExchange = latestRequest();

async function post({ episodeID, position, length, isPlayed }: SavedPosition) {
  update(episodeID, ({ unconfirmed = 0 }) => ({ unconfirmed: Math.max(position, unconfirmed) }));
  const reply = await dispatch(postMyListenProgress(episodeID, String(position), length, isPlayed));
  if (!reply.ok) return reply;

  latestExchange(episodeID);
  update(episodeID, (now) => ({
    onServer: position,
    unconfirmed: 0,
    isSent: now.position === position && now.isPlayed === isPlayed,
  }));
  // The connection works, so reports that failed earlier can follow.
  sendUnsentPositions();
  return reply;
}

/** Sends this phone's position in an episode, after any earlier one that is still on its way. */
export function sendPosition(episodeID: number): void {
  const saved = savedPositionOf(episodeID);
  if (!saved || !isUnsent(saved)) return;
  const { position, isPlayed } = saved;
  change({
    thing: `position in ${episodeID}`,
    part: 'report',
    before: {},
    value: { position, isPlayed },
    // The player has saved it already.
    show: () => {},
    send: () => post(saved),
  });
}

/** Resolves to the server's position, 0 if it has none, or undefined if that can't be known now. */
export async function fetchServerPosition(episodeID: number): Promise<number | undefined> {
  const isLatest = latestExchange(episodeID);
  const reply = await dispatch(getMyListenProgress(episodeID));
  if (!isLatest()) return undefined;
  if (reply.ok) return reply.body.played_duration ?? 0;
  return isRefusal(reply) ? 0 : undefined;
}

/**
 * Compares the server's position with this phone's. If another device has gone on since, its
 * position is saved and returned. Otherwise this phone's is sent, unless the server has it.
 */
export function mergeServerPosition(episodeID: number, onServer: number): number | undefined {
  const saved = savedPositionOf(episodeID);
  // The last seconds count as one position. An episode is reported as played there, and the server
  // may then store its very end.
  const end = Math.round(saved?.length || Number.POSITIVE_INFINITY) - endMargin;
  const upToEnd = (position = 0) => Math.min(position, end);
  const isFromElsewhere = onServer > 0 && upToEnd(onServer) !== upToEnd(saved?.onServer);
  // A position up to the furthest one sent may be this phone's own, whose response was lost.
  const furthest = !saved || saved.isSent ? 0 : Math.max(saved.position, saved.unconfirmed ?? 0);
  if (isFromElsewhere && upToEnd(onServer) > upToEnd(furthest) + unsaved) {
    const theirs = { position: onServer, playback: onServer, onServer, isSent: true };
    dispatch(setSavedPosition({ episodeID, length: saved?.length, ...theirs }));
    return onServer;
  }
  if (onServer > 0) update(episodeID, () => ({ onServer }));
  sendPosition(episodeID);
  return undefined;
}

const latestCatchUp = latestRequest();

/**
 * Sends the positions that haven't reached the server, one after the other. The open episode
 * reports its own.
 */
export async function sendUnsentPositions(): Promise<void> {
  const isLatest = latestCatchUp();
  const { savedPositions, playerControlState } = getState().episodePlayer;
  for (const { episodeID } of savedPositions.filter(isUnsent)) {
    if (episodeID === playerControlState.episodeID) continue;
    const onServer = await fetchServerPosition(episodeID);
    if (!isLatest()) return;
    if (onServer !== undefined) mergeServerPosition(episodeID, onServer);
  }
}
