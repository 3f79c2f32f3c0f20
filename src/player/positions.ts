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
const playedMargin = 3;
/** The first and last seconds, such as an outro, don't count for `listenStage`. */
const outro = 20;
/** The app may end before it has saved what it has just reported: at most these last seconds. */
const unsaved = 5;
/** Positions up to this one aren't reported. */
export const earliestReport = 3;

/** Whether a position counts as the end. False without a length, which many feeds omit. */
export const isFinished = (position: number, length: number | undefined): boolean =>
  Boolean(length) && Math.round(position) >= Math.round(Number(length)) - playedMargin;

type Stage = 'new' | 'begun' | 'heard';

/**
 * Whether an episode is offered as new, begun or finished after `heard` seconds of listening. An
 * episode of unknown length never counts as finished.
 */
export function listenStage(heard = 0, length = 0): Stage {
  if (heard > 0 && length > 0 && heard >= length - outro) return 'heard';
  return heard > outro ? 'begun' : 'new';
}

export const savedPositionOf = (episodeID: number): SavedPosition | undefined =>
  getState().episodePlayer.savedPositions.find((saved) => saved.episodeID === episodeID);

/** Whether the episode has ended, and nobody has gone back to its start since. */
export function isAtEnd(episodeID: number): boolean {
  const saved = savedPositionOf(episodeID);
  return saved?.isPlayed === true && Math.round(saved.playback) > earliestReport;
}

type Lengths = Pick<SavedPosition, 'recordLength' | 'audioLength'>;

/** The audio's length counts where it is longer, as with inserted advertisements. */
const longest = ({ recordLength = 0, audioLength = 0 }: Lengths): number | undefined =>
  Math.max(recordLength, audioLength) || undefined;

/** `loaded` is the length of the audio, if that is loaded now. */
function lengthsOf({ episode_id, audio_length }: PlayingEpisode, loaded = 0): Lengths {
  const saved = savedPositionOf(episode_id);
  return {
    recordLength: audio_length ?? saved?.recordLength,
    audioLength: Math.floor(loaded) || saved?.audioLength,
  };
}

/** The open episode's length. */
export const lengthOf = (episode: PlayingEpisode): number | undefined =>
  longest(lengthsOf(episode, audio.progress().duration));

/**
 * Whether the server's position means that the episode was heard to its end. Some servers know only
 * the record's length: they store that for all positions beyond it, and for whatever was played. For
 * a position of another device that is the best guess.
 */
const isEndOnServer = (onServer: number, { recordLength = 0, audioLength }: Lengths): boolean =>
  isFinished(onServer, audioLength) ||
  (onServer <= recordLength && isFinished(onServer, recordLength));

/**
 * Whether the server's position may be what the server has made of `position`, which this phone has
 * reported: the same one, or an end, if `position` had reached that.
 */
function isSamePlace(position: number, onServer: number, lengths: Lengths): boolean {
  // The audio may also be shorter than the record says.
  const end = Math.min(onServer, lengths.audioLength ?? onServer);
  return position === onServer || (isEndOnServer(onServer, lengths) && isFinished(position, end));
}

/** Whether the server's position comes from another device. */
function isFromElsewhere(saved: SavedPosition, onServer = 0): boolean {
  const { position, isSent, unconfirmed = 0, onServer: known = 0 } = saved;
  // What was sent may have reached the server, although its response was lost.
  const furthest = isSent ? 0 : Math.max(position, unconfirmed);
  const isOurs = [furthest, known].some((position) => isSamePlace(position, onServer, saved));
  return !isOurs && onServer > furthest + unsaved;
}

/** A position that this phone knows only from the server. */
function positionOnServer(episode: PlayingEpisode, onServer = 0): SavedPosition {
  const lengths = lengthsOf(episode);
  return {
    ...lengths,
    episodeID: episode.episode_id,
    position: onServer,
    playback: onServer,
    onServer,
    isPlayed: onServer > 0 && isEndOnServer(onServer, lengths),
    isSent: true,
  };
}

/** Whether an episode's page offers it as new, begun or finished. */
export function stageOf(episode: PlayingEpisode): Stage {
  const saved = savedPositionOf(episode.episode_id);
  const isNewer = !saved || isFromElsewhere(saved, episode.played_duration);
  const latest = isNewer ? positionOnServer(episode, episode.played_duration) : saved;
  return latest.isPlayed ? 'heard' : listenStage(latest.position, longest(latest));
}

/**
 * Where an episode goes on until the server has answered: how far the user has heard it, and where
 * playback was. Both are 0 after its end.
 */
export function lastPosition(episode: PlayingEpisode) {
  const { isPlayed, position, playback } =
    savedPositionOf(episode.episode_id) ?? positionOnServer(episode, episode.played_duration);
  return isPlayed ? { heard: 0, playback: 0 } : { heard: position, playback };
}

function update(episodeID: number, change: (saved: SavedPosition) => Partial<SavedPosition>): void {
  const saved = savedPositionOf(episodeID);
  if (saved) dispatch(setSavedPosition({ ...saved, ...change(saved) }));
}

/** Saves where playback is, and that the user has heard the episode up to there or to `heard`. */
export function savePosition(
  episode: PlayingEpisode,
  playback: number,
  { heard = 0, isAtEnd = false } = {},
): void {
  const { episode_id: episodeID, played_duration } = episode;
  const lengths = lengthsOf(episode, audio.progress().duration);
  const last = savedPositionOf(episodeID);
  const position = Math.round(Math.max(playback, heard));
  const isPlayed = isAtEnd || isFinished(position, longest(lengths));
  // The end is reported once, so the last seconds of an episode count as one position.
  const tolerance = isPlayed ? playedMargin : 0;
  const isKnown =
    last && isPlayed === Boolean(last.isPlayed) && Math.abs(position - last.position) <= tolerance;
  // The first seconds are never reported. Until then, an episode that has ended stays finished.
  const isStillPlayed = last?.isPlayed && position <= earliestReport;
  const changed = { episodeID, position, ...lengths, isPlayed, isSent: false };
  const saved =
    isKnown || isStillPlayed ? last : { onServer: played_duration, ...last, ...changed };
  dispatch(setSavedPosition({ ...saved, playback }));
}

/** False during a sign-in too: the user isn't known then, and may not be the one who listened. */
const isUnsent = ({ isSent, position }: SavedPosition): boolean =>
  !isSent && position > earliestReport && getLoggedInUserId() !== undefined;

/** Guards against a response that is older than this phone's last report. */
const latestExchange = latestRequest();

async function post(saved: SavedPosition) {
  const { episodeID, position, isPlayed } = saved;
  update(episodeID, ({ unconfirmed = 0 }) => ({ unconfirmed: Math.max(position, unconfirmed) }));
  const reply = await dispatch(
    postMyListenProgress(episodeID, String(position), longest(saved), isPlayed),
  );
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

/**
 * Sends this phone's position in an episode, after any earlier one that is still on its way, unless
 * the server has it.
 */
export async function sendPosition(episodeID: number): Promise<void> {
  const saved = savedPositionOf(episodeID);
  if (!saved || !isUnsent(saved)) return;
  const { position, isPlayed } = saved;
  await change({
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
 * position is saved, and returned as the one at which the user goes on: 0 after the episode's end.
 */
export function mergeServerPosition(episode: PlayingEpisode, onServer: number): number | undefined {
  const saved = savedPositionOf(episode.episode_id);
  if (onServer > 0 && (!saved || isFromElsewhere(saved, onServer))) {
    const theirs = positionOnServer(episode, onServer);
    dispatch(setSavedPosition(theirs));
    return theirs.isPlayed ? 0 : onServer;
  }
  if (onServer > 0) update(episode.episode_id, () => ({ onServer }));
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
    if (onServer === undefined) continue;
    mergeServerPosition({ episode_id: episodeID }, onServer);
    sendPosition(episodeID);
  }
}
