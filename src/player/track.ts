import { getImageURI } from '@/core/addresses/pictures';
import { currentAppVersion } from '@/core/constants/appInfo';
import { platformIsIOS } from '@/core/device/window';
import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { downloadedAudioPath, downloadedEpisode } from '@/server/downloads/entries';
import { type PlayingEpisode, streamOf } from './episodePlayerReducer';
import { setKeepPlayerPaused, setSavedPosition } from './PlayerActions';

/** The player's state for the loaded episode, until the next episode replaces it. */
export interface Track {
  episode: PlayingEpisode;
  /** Where the audio comes from. After a download has proved unreadable: 'stream only'. */
  source: 'download' | 'stream' | 'stream only';
  /** The position at which playback began, in seconds. */
  start: number;
  /** 'open' until the server's position is applied ('settled') or the user seeks ('chosen'). */
  positionStatus: 'open' | 'settled' | 'chosen';
  /** Seconds listened to earlier. Checked against the audio's real duration once that is known. */
  uncheckedPosition: number;
  /** The last known playback position on the server, in seconds. */
  onServer: number;
  /** In seconds. */
  lastPostedPosition: number;
  /** The earliest timestamp at which the listen may be posted to the user's feed. */
  listenPostDueAt: number;
  hasPlayed: boolean;
  /** The audio failed to load; a press on play retries. */
  isBroken: boolean;
  /** It has played to its end, and the next episode is to follow. */
  awaitsNext: boolean;
}

export const playbackRates = [1, 1.2, 1.5, 2] as const;

const system = platformIsIOS() ? 'iOS' : 'Android';
export const playerUserAgent = `Sonavera.${system} / ${currentAppVersion}`;

/** Within this many seconds of the end, an episode counts as played and restarts from 0. */
const endMargin = 3;

/** Seconds that are replayed when resuming from the server's position. */
const recap = 30;

let track: Track | null = null;

export const currentTrack = () => track;

/** Whether a position counts as the end. False without a length, which many feeds omit. */
export const isFinished = (position: number, length: number | undefined): boolean =>
  Boolean(length) && Math.round(position) >= Math.round(Number(length)) - endMargin;

/**
 * The position to resume at, or 0 if the episode was finished. Only the audio's duration is
 * reliable.
 */
const resumePosition = (heard: number): number =>
  isFinished(heard, audio.progress().duration) ? 0 : heard;

/** The episode's image: the downloaded file while the download exists, otherwise the remote URL. */
export function pictureOf(episode: PlayingEpisode | null): string {
  const kept = episode && downloadedEpisode(episode.episode_id);
  return (kept && (episode.downloaded_image || kept.image)) || getImageURI(episode?.image).uri;
}

function load(track: Track, position: number): void {
  const { playingRateIndex } = getState().episodePlayer;
  const { episode } = track;
  // Prefer the download, which needs no connection.
  const kept = track.source === 'stream only' ? undefined : downloadedAudioPath(episode.episode_id);
  if (track.source !== 'stream only') track.source = kept ? 'download' : 'stream';
  track.hasPlayed = false;
  track.isBroken = false;

  audio.load({
    address: kept ?? streamOf(episode),
    title: episode.title ?? '',
    artist: episode.parent_podcast_title,
    artwork: pictureOf(episode),
    userAgent: playerUserAgent,
  });
  audio.setSpeed(playbackRates[playingRateIndex] ?? 1);
  if (position > 0) audio.seek(position);
  // Read last: the sleep timer may have ended just now.
  if (!getState().episodePlayer.keepPlayerPaused) audio.play();
}

/** Replaces the current track. Playback starts unless `keepPlayerPaused` is set. */
export function playTrack(episode: PlayingEpisode, start = episode.played_duration ?? 0): Track {
  track = {
    episode,
    source: 'stream',
    start,
    positionStatus: 'open',
    uncheckedPosition: start,
    onServer: episode.played_duration ?? 0,
    lastPostedPosition: 0,
    listenPostDueAt: 0,
    hasPlayed: false,
    isBroken: false,
    awaitsNext: false,
  };
  load(track, start);
  return track;
}

/** Reloads the audio from its current source (download or stream), at the same position. */
export function reloadTrack(): void {
  if (track) load(track, audio.progress().position);
}

/** Call once the duration is known: restarts an episode that turns out to have been finished. */
export function restartIfFinished(): void {
  if (!track?.uncheckedPosition) return;
  const isOver = resumePosition(track.uncheckedPosition) === 0;
  track.uncheckedPosition = 0;
  if (!isOver) return;
  track.start = 0;
  audio.seek(0);
}

/**
 * Applies the server's playback position by seeking to `recap` seconds before it. Doesn't seek if
 * that position is 0, or if playback has already begun close to it.
 */
export function resumeAt(heard: number): void {
  if (track?.positionStatus !== 'open') return;
  track.positionStatus = 'settled';
  const start = resumePosition(heard);
  if (!heard || (track.hasPlayed && Math.abs(start - track.start) < recap)) return;
  track.uncheckedPosition = audio.progress().duration ? 0 : heard;
  audio.seek(Math.max(start - recap, 0));
}

/** Seeks for the user. A late response with the server's position no longer overrides this. */
export function seekTo(position: number): Promise<void> {
  if (track) {
    track.positionStatus = 'chosen';
    track.uncheckedPosition = 0;
    track.awaitsNext = false;
    savePosition(position);
  }
  return audio.seek(position);
}

/** Seconds at either end of an episode that are ignored by `listenStage`, such as an outro. */
const outro = 20;

/**
 * Whether an episode is offered as new, begun or finished after `heard` seconds of listening. An
 * episode of unknown length never counts as finished.
 */
export function listenStage(heard = 0, length = 0): 'new' | 'begun' | 'heard' {
  if (heard > 0 && length > 0 && heard >= length - outro) return 'heard';
  return heard > outro ? 'begun' : 'new';
}

/** For replaying the open episode: rewinds to the start, unless the user is midway through. */
export function playAgain(): void {
  const { position, duration } = audio.progress();
  if (!duration || listenStage(position, duration) === 'heard') seekTo(0);
}

/** Stops playback and drops the track, so that its late audio events are ignored. */
export function stopTrack(): void {
  track = null;
  audio.stop();
}

/** Pauses until the user presses play. An episode that would begin by itself is only loaded. */
export function keepPaused(): void {
  dispatch(setKeepPlayerPaused(true));
  audio.pause();
}

export function clearKeepPaused(): void {
  if (getState().episodePlayer.keepPlayerPaused) dispatch(setKeepPlayerPaused(false));
}

/** Saves the playback position for the next start of the app. */
export function savePosition(position = audio.progress().position): void {
  if (!track) return;
  const { episode, onServer } = track;
  dispatch(setSavedPosition({ episodeID: episode.episode_id, position, onServer }));
}
