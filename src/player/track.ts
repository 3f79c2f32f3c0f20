import { getImageURI } from '@/core/addresses/pictures';
import { playerUserAgent } from '@/core/constants/appInfo';
import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { downloadedAudioPath, downloadedEpisode } from '@/server/downloads/entries';
import { setCurrentEpisodePosition } from '@/state/catalogue/EpisodeActionCreators';
import { setKeepPlayerPaused } from './PlayerActions';
import {
  earliestReport,
  fetchServerPosition,
  isFinished,
  lastPosition,
  mergeServerPosition,
  savedPositionOf,
  savePosition,
  sendPosition,
} from './positions';
import { type PlayingEpisode, streamOf } from './records';

/** The player's state for the loaded episode, until the next episode replaces it. */
interface TrackState {
  readonly episode: PlayingEpisode;
  /** The audio comes from the download, not from the network. */
  playsDownload?: boolean;
  isDownloadUnreadable?: boolean;
  /** The URL to which the episode's own last redirected. It may expire, so it isn't saved. */
  resolvedURL?: string;
  /** Up to where the user has heard the episode before, in seconds. 0 once that is passed. */
  heard: number;
  /** The user has heard some of the audio. */
  hasBegun?: boolean;
  /** Runs while the server is asked for its position. */
  comparison?: Promise<void>;
  /** When the position was last compared with the server's, or chosen by the user; 0 if neither. */
  comparedAt: number;
  /** In seconds. */
  lastReportedPosition: number;
  /** The audio was loaded again after an error, and hasn't played since. */
  isRetry?: boolean;
  /** The audio has failed or its download is gone. A press on play loads it again. */
  needsReload?: boolean;
  /** It has played to its end, and the next episode is to follow. */
  awaitsNext: boolean;
}

/** Other files tell this one what has happened, and never change a track themselves. */
export type Track = Readonly<TrackState>;

export const playbackRates = [1, 1.2, 1.5, 2] as const;

// All in seconds.
/** What is replayed when an episode is launched again. */
const recap = 30;
const reportEvery = 30;
/** Persisting takes a second more, so even at double speed under 5 seconds are lost. */
const saveEvery = 2;

let track: TrackState | null = null;

export const currentTrack = (): Track | null => track;

/** The episode's image: the downloaded file while the download exists, otherwise the remote URL. */
export function pictureOf(episode: PlayingEpisode | null): string {
  const download = episode && downloadedEpisode(episode.episode_id);
  const picture = download && (episode.downloaded_image || download.image);
  return picture || getImageURI(episode?.image).uri;
}

/** The path of the episode's download, which needs no connection. */
const downloadOf = ({ episode, isDownloadUnreadable }: Track): string | undefined =>
  isDownloadUnreadable ? undefined : downloadedAudioPath(episode.episode_id);

function load(track: TrackState, position: number, plays = true): void {
  const { playingRateIndex } = getState().episodePlayer;
  const { episode } = track;
  const download = downloadOf(track);
  track.playsDownload = download !== undefined;
  track.needsReload = false;

  audio.load({
    address: download ?? track.resolvedURL ?? streamOf(episode),
    title: episode.title ?? '',
    artist: episode.parent_podcast_title,
    artwork: pictureOf(episode),
    userAgent: playerUserAgent,
  });
  audio.setSpeed(playbackRates[playingRateIndex] ?? 1);
  if (position > 0) audio.seek(position);
  // Read last: the sleep timer may have ended just now.
  if (plays && !getState().episodePlayer.keepPlayerPaused) audio.play();
}

const beforeRecap = (heard: number): number => Math.max(heard - recap, 0);

/**
 * Replaces the current track. Playback starts at `position`, by default shortly before the user's
 * last one. It waits while `keepPlayerPaused` is set.
 */
export function playTrack(episode: PlayingEpisode, position?: number): Track {
  const { heard } = lastPosition(episode);
  track = { episode, heard, comparedAt: 0, lastReportedPosition: 0, awaitsNext: false };
  load(track, position ?? beforeRecap(heard));
  return track;
}

/** Reloads the audio at the same position: from the download if there is one, or as a stream. */
export function reloadTrack(plays?: boolean): void {
  const { position, duration } = audio.progress();
  const hasEnded = duration > 0 && position >= duration;
  if (track) load(track, hasEnded ? 0 : position, plays);
}

/** After an error: loads the stream from `address`, to which the episode's own URL redirects now. */
export function retryTrack(track: TrackState, address: string): void {
  track.isRetry = true;
  track.resolvedURL = address;
  track.isDownloadUnreadable ||= track.playsDownload;
  reloadTrack();
}

/** The audio can't go on as it is. The next press on play loads it again. */
export function reloadOnPlay(track: TrackState): void {
  track.needsReload = true;
}

/** Whether the audio is a stream that doesn't sound, while the episode has been downloaded. */
export const canTakeDownload = (track: Track): boolean =>
  !track.playsDownload && audio.state() !== 'playing' && downloadOf(track) !== undefined;

/** The audio sounds. */
export function markPlaying(track: TrackState): void {
  track.hasBegun = true;
  track.isRetry = false;
  track.needsReload = false;
}

/** The next episode is to follow this one, which has ended; or not, because the user stays with it. */
export function awaitNext(track: TrackState, isAwaited: boolean): void {
  track.awaitsNext = isAwaited;
}

/**
 * Goes on where the user was on another device. Once they have heard something here, only a much
 * further position counts.
 */
function continueAt(track: TrackState, reached: number): void {
  const { position, duration } = audio.progress();
  const heard = isFinished(reached, duration) ? 0 : reached;
  if (track.hasBegun && heard <= Math.max(track.heard, position) + recap) return;
  track.awaitsNext = false;
  track.heard = heard;
  audio.seek(beforeRecap(heard));
}

/**
 * Restarts an episode that was finished earlier, perhaps on another device. The audio's own duration
 * tells, which is known just before playback begins.
 */
export function restartIfFinished(track: Track): void {
  const { heard, hasBegun } = track;
  if (!hasBegun && heard > 0 && isFinished(heard, audio.progress().duration)) continueAt(track, 0);
}

/**
 * Asks the server whether the user has gone on with the episode on another device. If so, continues
 * from there; if not, sends this phone's position.
 */
export function compareWithServer(
  track: TrackState,
  asked?: Promise<number | undefined>,
): Promise<void> {
  if (track.comparison) return track.comparison;
  const { episode } = track;
  const request = asked ?? fetchServerPosition(episode.episode_id);
  const comparison = request.then(async (onServer) => {
    // The user may have chosen a position meanwhile.
    if (track.comparison !== comparison) return;
    track.comparison = undefined;
    track.comparedAt = onServer === undefined ? 0 : Date.now();
    if (onServer === undefined) return;

    const theirs = mergeServerPosition(episode, onServer);
    if (theirs === undefined) await sendPosition(episode.episode_id);
    else if (track === currentTrack()) continueAt(track, theirs);
  });
  track.comparison = comparison;
  return comparison;
}

/**
 * Reports the saved position. First the server is asked for its own: it may be further. Resolves
 * when both are done.
 */
export function reportPosition(track: Track): Promise<void> {
  const { episode_id } = track.episode;
  const saved = savedPositionOf(episode_id);
  // The episode's page offers to resume there, also without a connection.
  if (saved && !saved.isSent) dispatch(setCurrentEpisodePosition(episode_id, saved.position));

  const isCompared = track.comparedAt > 0 && !track.comparison;
  return isCompared ? sendPosition(episode_id) : compareWithServer(track);
}

/**
 * Saves the position every few seconds. Reports it every half minute, after a jump back, and when
 * playback stops.
 */
export function updatePosition(
  track: TrackState,
  position: number,
  { isStopped = false } = {},
): void {
  // The episode stays at its end, although the system may have started it over.
  if (track.awaitsNext) return;
  const { episode, heard, lastReportedPosition: last } = track;
  const isDue = position > last + reportEvery || position < last;
  const isReported = isStopped || (isDue && position > earliestReport);
  const saved = savedPositionOf(episode.episode_id)?.playback ?? 0;
  if (!isReported && Math.abs(position - saved) < saveEvery) return;

  // The recap is no progress: it mustn't take the user back a little further with each launch.
  savePosition(episode, position, { heard });
  if (position >= heard) track.heard = 0;
  if (!isReported) return;
  track.lastReportedPosition = position;
  reportPosition(track);
}

/** Seeks for the user. A late response with the server's position no longer overrides this. */
export function seekTo(position: number): Promise<void> {
  if (track) {
    track.awaitsNext = false;
    track.heard = 0;
    track.comparison = undefined;
    track.comparedAt = Date.now();
    updatePosition(track, position);
  }
  return audio.seek(position);
}

/**
 * Stops playback and drops the track, so that its late audio events are ignored. Resolves when the
 * server has been told the position.
 */
export async function stopTrack(): Promise<void> {
  const last = track;
  track = null;
  audio.stop();
  if (last) await reportPosition(last);
}

/** Pauses until the user presses play. An episode that would begin by itself is only loaded. */
export function keepPaused(): void {
  dispatch(setKeepPlayerPaused(true));
  audio.pause();
}

export function clearKeepPaused(): void {
  if (getState().episodePlayer.keepPlayerPaused) dispatch(setKeepPlayerPaused(false));
}
