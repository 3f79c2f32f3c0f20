import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioState } from '@/platform/audio/types';
import { keptAudio } from '@/server/downloads/entries';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { closePlayerForGood, playNextEpisode, recover } from './launch';
import { postListen } from './listenPost';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { getMyListenProgress, postMyListenProgress } from './requests';
import {
  currentTrack,
  isHeard,
  keepPosition,
  playTrack,
  reloadTrack,
  resumeAt,
  type Track,
  takeLength,
} from './track';

// All in seconds.
const postEvery = 30;
/** Persisting takes a second more, so even at double speed under 5 seconds are lost. */
const keepEvery = 2;
const earliestPost = 3;
const listenAfter = 60;

/** Reports the playback position every `postEvery` seconds, and after a backward seek. */
function reportProgress(track: Track, position: number): void {
  const { lastPostedPosition } = track;
  const isDue = position > lastPostedPosition + postEvery || position < lastPostedPosition;
  if (position > earliestPost && isDue) postProgress(track, position);
}

async function postProgress(track: Track, position: number, isAtEnd = false): Promise<void> {
  const { episode_id, audio_length } = track.episode;
  track.lastPostedPosition = position;
  const isPlayed = isAtEnd || isHeard(position, audio_length);
  const seconds = Math.round(position);
  const post = postMyListenProgress(episode_id, String(seconds), audio_length, isPlayed);
  if ((await dispatch(post)).ok) track.onServer = seconds;
}

function followProgress(): void {
  if (audio.progress().duration > 0) takeLength();

  const track = currentTrack();
  const { keepPlayerPaused, savedPosition } = getState().episodePlayer;
  if (!track || keepPlayerPaused) return;
  // While nothing plays, only a position that the user chose is worth saving.
  if (audio.state() !== 'playing' && track.place !== 'chosen') return;

  const { position } = audio.progress();
  const isKept =
    savedPosition?.episodeID === track.episode.episode_id &&
    Math.abs(position - savedPosition.position) < keepEvery;
  if (!isKept) keepPosition(position);
  // A report could overtake the request for the server's position and overwrite that position.
  if (track.place !== 'open') reportProgress(track, position);
  if (position > listenAfter) postListen(track);
}

function followError(): void {
  const track = currentTrack();
  if (!track || track.isBroken) return;
  // A restored episode fails silently: the user hasn't pressed play yet.
  if (getState().episodePlayer.keepPlayerPaused) track.isBroken = true;
  else recover(track);
}

function followState(state: AudioState): void {
  const track = currentTrack();
  if (track && state === 'playing') track.hasSounded = true;
  if (track?.hasSounded && state === 'paused') keepPosition();
}

/**
 * When the playing episode's download is deleted, switches to streaming: immediately during
 * playback, otherwise at the next press on play.
 */
function followDownloads(): void {
  const track = currentTrack();
  if (track?.source !== 'download' || track.isBroken || keptAudio(track.episode.episode_id)) return;
  if (['playing', 'buffering', 'connecting'].includes(audio.state())) reloadTrack();
  else track.isBroken = true;
}

let hasAskedForRating = false;

function followEnd(): void {
  const track = currentTrack();
  if (!track) return;
  // The last report may be 30 seconds old; without a final one the episode would stay unfinished.
  const { lastPostedPosition, episode } = track;
  const { position } = audio.progress();
  const isTold = [position, episode.audio_length].every((end) => isHeard(lastPostedPosition, end));
  if (!isTold) postProgress(track, position, true);

  const { playNextEpisode: goesOn, playlistID } = getState().episodePlayer.playerControlState;
  if (goesOn) playNextEpisode(episode.episode_id, playlistID);
  else closePlayerForGood();

  if (!hasAskedForRating) RateAppPrompt();
  hasAskedForRating = true;
}

/** Restores the episode that was open when the app last quit, paused at its saved position. */
async function restore(): Promise<void> {
  const {
    playerControlState,
    playingEpisodeDetails: episode,
    savedPosition,
  } = getState().episodePlayer;
  if (!playerControlState.isPlayerOpen) return;
  if (!episode) {
    closePlayerForGood();
    return;
  }
  // Any preparation of the episode ended when the app quit.
  const launch = { ...playerControlState, doNotPlayEpisode: false };
  dispatch(playerLaunched({ ...launch, episodeDetails: episode }));
  dispatch(setKeepPlayerPaused(true));
  const saved = savedPosition?.episodeID === episode.episode_id ? savedPosition : null;
  const track = playTrack(episode, saved?.position);
  track.onServer = saved?.onServer ?? track.onServer;

  const reply = await dispatch(getMyListenProgress(episode.episode_id));
  if (track !== currentTrack()) return;
  const heard = reply.ok ? (reply.body.played_duration ?? 0) : track.onServer;
  // The user may have listened further on another device. A position at the very end is ignored.
  const hasGoneOn =
    heard !== track.onServer &&
    heard > track.start + postEvery &&
    !isHeard(heard, episode.audio_length);
  track.onServer = heard;
  resumeAt(hasGoneOn ? heard : 0);
}

/**
 * Subscribes the player to audio events, whatever is on screen, and restores the last episode.
 * Returns a function that unsubscribes.
 */
export function startPlayer(): () => void {
  const stops = [
    audio.on('progress', followProgress),
    audio.on('error', followError),
    audio.on('end', followEnd),
    audio.on('state', followState),
    store.subscribe(followDownloads),
  ];
  restore();
  return () => {
    for (const stop of stops) stop();
  };
}
