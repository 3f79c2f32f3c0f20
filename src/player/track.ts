import { getImageURI } from '@/core/addresses/pictures';
import { currentAppVersion } from '@/core/constants/appInfo';
import { platformIsIOS } from '@/core/device/window';
import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { keptAudio, keptEpisode } from '@/server/downloads/entries';
import { type PlayingEpisode, streamOf } from './episodePlayerReducer';
import { setKeepPlayerPaused, setSavedPosition } from './PlayerActions';

/** What the player keeps of the episode that sounds, from its load to the next one. */
export interface Track {
  episode: PlayingEpisode;
  /** Where its sound comes from. A download that can't be read is left aside from then on. */
  source: 'download' | 'stream' | 'stream only';
  /** Seconds, where it has begun. */
  start: number;
  /** Open until the server has had its say on it, or the listener has chosen one. */
  place: 'open' | 'settled' | 'chosen';
  /** Seconds that were heard of it before; they wait here until its true length is known. */
  heardBefore: number;
  /** Seconds that the server holds as heard, as far as this device knows. */
  onServer: number;
  /** Seconds, at the last report to the server. */
  lastPostedPosition: number;
  /** When the listen becomes a post of the user's. */
  listenPostDue: number;
  hasSounded: boolean;
  /** Its audio could not be had just now; a press on play tries again. */
  isBroken: boolean;
}

export const playbackRates = [1, 1.2, 1.5, 2] as const;

const system = platformIsIOS() ? 'iOS' : 'Android';
export const playerUserAgent = `Sonavera.${system} / ${currentAppVersion}`;

/** Seconds before the end, from where an episode counts as heard and starts anew. */
const endMargin = 3;

/** Seconds that are heard again after a pause of unknown length. */
const recap = 30;

let track: Track | null = null;

export const currentTrack = () => track;

/** Whether a position is as good as the end. Many feeds don't tell how long an episode is. */
export const isHeard = (position: number, length: number | undefined): boolean =>
  Boolean(length) && Math.round(position) >= Math.round(Number(length)) - endMargin;

/** Where to go on in an episode that was heard up to a position. Only the sound knows its length. */
const startAfter = (heard: number): number =>
  isHeard(heard, audio.progress().duration) ? 0 : heard;

/** The picture that came with its download, as long as that is there, or the one on the web. */
export function pictureOf(episode: PlayingEpisode | null): string {
  const kept = episode && keptEpisode(episode.episode_id);
  return (kept && (episode.downloaded_image || kept.image)) || getImageURI(episode?.image).uri;
}

function load(track: Track, position: number): void {
  const { keepPlayerPaused, playingRateIndex } = getState().episodePlayer;
  const { episode } = track;
  // A download needs no connection.
  const kept = track.source === 'stream only' ? undefined : keptAudio(episode.episode_id);
  if (track.source !== 'stream only') track.source = kept ? 'download' : 'stream';
  track.hasSounded = false;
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
  if (!keepPlayerPaused) audio.play();
}

/** Loads an episode in the place of the one before. It sounds unless the player is held. */
export function playTrack(episode: PlayingEpisode, start = episode.played_duration ?? 0): Track {
  track = {
    episode,
    source: 'stream',
    start,
    place: 'open',
    heardBefore: start,
    onServer: episode.played_duration ?? 0,
    lastPostedPosition: 0,
    listenPostDue: 0,
    hasSounded: false,
    isBroken: false,
  };
  load(track, start);
  return track;
}

/** Fetches the sound anew, from where it is to be had now, and goes on at the same place. */
export function reloadTrack(): void {
  if (track) load(track, audio.progress().position);
}

/** An episode that turns out to have been heard to its end starts anew. */
export function takeLength(): void {
  if (!track?.heardBefore) return;
  const isOver = startAfter(track.heardBefore) === 0;
  track.heardBefore = 0;
  if (!isOver) return;
  track.start = 0;
  audio.seek(0);
}

/**
 * Settles the place: a little before what the server holds as heard, or where it is when that is
 * nothing. An answer that comes when it sounds already, and tells of no other place, takes the
 * listener nowhere.
 */
export function resumeAt(heard: number): void {
  if (track?.place !== 'open') return;
  track.place = 'settled';
  const start = startAfter(heard);
  if (!heard || (track.hasSounded && Math.abs(start - track.start) < recap)) return;
  track.heardBefore = audio.progress().duration ? 0 : heard;
  audio.seek(Math.max(start - recap, 0));
}

/** Goes where the listener wants to be, which a late answer of the server no longer changes. */
export function goTo(position: number): Promise<void> {
  if (track) {
    track.place = 'chosen';
    track.heardBefore = 0;
    keepPosition(position);
  }
  return audio.seek(position);
}

/** Seconds at the end that nobody comes back for. */
const outro = 20;

/**
 * How an episode is offered to somebody who has heard so many seconds of it. Of one that hasn't told
 * its length, nobody knows the end.
 */
export function listenStage(heard = 0, length = 0): 'new' | 'begun' | 'heard' {
  if (heard > 0 && length > 0 && heard >= length - outro) return 'heard';
  return heard > outro ? 'begun' : 'new';
}

/** For whoever asks for the open episode again: from its start, unless they are in the middle of it. */
export function playAgain(): void {
  const { position, duration } = audio.progress();
  if (!duration || listenStage(position, duration) === 'heard') goTo(0);
}

/** Ends the sound of the last track, whose late reports then count for nothing. */
export function silence(): void {
  track = null;
  audio.stop();
}

export function releaseHold(): void {
  if (getState().episodePlayer.keepPlayerPaused) dispatch(setKeepPlayerPaused(false));
}

/** Notes the place for the next start of the app. */
export function keepPosition(position = audio.progress().position): void {
  if (!track) return;
  const { episode, onServer } = track;
  dispatch(setSavedPosition({ episodeID: episode.episode_id, position, onServer }));
}
