import { currentAppVersion } from '@/core/constants/theApp';
import { platformIsIOS } from '@/core/device/window';
import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { downloadEntry } from '@/server/downloads/entries';
import { type PlayingEpisode, pictureOf, showIDOf } from './episodePlayerReducer';
import { setKeepPlayerPaused, setSavedPosition } from './PlayerActions';

/** What the player keeps of the episode that sounds, from its load to the next one. */
export interface Track {
  readonly episode: PlayingEpisode;
  /** Seconds, where it has begun. */
  readonly start: number;
  /** Whether its place is settled, by the server's position or by the listener. */
  isPlaced: boolean;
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

/** Where to go on in an episode that was heard up to a position. */
const startAfter = (position: number, length?: number): number =>
  isHeard(position, length) ? 0 : position;

/** A download needs no connection. One that has failed is left aside: its address was looked up anew. */
function audioOf(episode: PlayingEpisode): string {
  const download = downloadEntry(showIDOf(episode) ?? 0, episode.episode_id);
  const kept = download?.downloadCompleted && download.episodeData?.downloadedAudio;
  return (!episode.error && kept) || (episode.audio_url ?? '');
}

/** Loads an episode in the place of the one before. It sounds unless the player is held. */
export function playTrack(episode: PlayingEpisode, position = episode.played_duration ?? 0): void {
  const { keepPlayerPaused, playingRateIndex } = getState().episodePlayer;
  const start = startAfter(position, episode.audio_length);
  track = {
    episode,
    start,
    isPlaced: false,
    lastPostedPosition: 0,
    listenPostDue: 0,
    hasSounded: false,
    isBroken: false,
  };
  audio.load({
    address: audioOf(episode),
    title: episode.title ?? '',
    artist: episode.parent_podcast_title,
    artwork: pictureOf(episode),
    userAgent: playerUserAgent,
  });
  audio.setSpeed(playbackRates[playingRateIndex] ?? 1);
  if (start > 0) audio.seek(start);
  if (!keepPlayerPaused) audio.play();
}

/**
 * Goes to a little before what the server holds as heard, once a track. An answer that comes when it
 * sounds already, and tells of no other place, takes the listener nowhere.
 */
export function resumeAt(heard: number): void {
  if (!track || track.isPlaced || !heard) return;
  track.isPlaced = true;
  const start = startAfter(heard, track.episode.audio_length);
  if (track.hasSounded && Math.abs(start - track.start) < recap) return;
  audio.seek(Math.max(start - recap, 0));
}

/** Goes where the listener wants to be, which a late answer of the server no longer changes. */
export function goTo(position: number): Promise<void> {
  if (track) track.isPlaced = true;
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
  const episodeID = track?.episode.episode_id;
  if (episodeID !== undefined) dispatch(setSavedPosition({ episodeID, position }));
}
