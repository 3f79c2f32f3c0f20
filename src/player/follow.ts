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
/** Saved a second later, at double speed, the place is less than five seconds old. */
const keepEvery = 2;
const earliestPost = 3;
const listenAfter = 60;

/** Tells the server how far the episode has been heard, every now and then. */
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
  // Where the player has only been put is not where the listener is.
  if (audio.state() !== 'playing' && track.place !== 'chosen') return;

  const { position } = audio.progress();
  const isKept =
    savedPosition?.episodeID === track.episode.episode_id &&
    Math.abs(position - savedPosition.position) < keepEvery;
  if (!isKept) keepPosition(position);
  // A report could overtake the question for the place, and overwrite its answer.
  if (track.place !== 'open') reportProgress(track, position);
  if (position > listenAfter) postListen(track);
}

function followError(): void {
  const track = currentTrack();
  if (!track || track.isBroken) return;
  // Nobody has asked for the sound of a restored episode yet.
  if (getState().episodePlayer.keepPlayerPaused) track.isBroken = true;
  else recover(track);
}

function followState(state: AudioState): void {
  const track = currentTrack();
  if (track && state === 'playing') track.hasSounded = true;
  if (track?.hasSounded && state === 'paused') keepPosition();
}

/** An episode whose download is deleted goes on from the web: at once, or at the next press on play. */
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
  // The last report may be half a minute old; without this one the episode would stay half heard.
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

/** Brings back the episode that was open when the app ended, where it was, and silent. */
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
  // What was preparing it ended with the app.
  const launch = { ...playerControlState, doNotPlayEpisode: false };
  dispatch(playerLaunched({ ...launch, episodeDetails: episode }));
  dispatch(setKeepPlayerPaused(true));
  const saved = savedPosition?.episodeID === episode.episode_id ? savedPosition : null;
  const track = playTrack(episode, saved?.position);
  track.onServer = saved?.onServer ?? track.onServer;

  const reply = await dispatch(getMyListenProgress(episode.episode_id));
  if (track !== currentTrack()) return;
  const heard = reply.ok ? (reply.body.played_duration ?? 0) : track.onServer;
  // The user may have gone on with it on another device. An end is no place to go on from.
  const hasGoneOn =
    heard !== track.onServer &&
    heard > track.start + postEvery &&
    !isHeard(heard, episode.audio_length);
  track.onServer = heard;
  resumeAt(hasGoneOn ? heard : 0);
}

/** The player's own life, whatever is on screen; returns what ends it. */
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
