import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioProgress, AudioState } from '@/platform/audio/types';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { closePlayerForGood, playNextEpisode, recover } from './launch';
import { postListen } from './listenPost';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { getMyListenProgress, postMyListenProgress } from './requests';
import { currentTrack, isHeard, keepPosition, playTrack, resumeAt, type Track } from './track';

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

function postProgress(track: Track, position: number, isAtEnd = false): void {
  const { episode_id, audio_length } = track.episode;
  track.lastPostedPosition = position;
  const isPlayed = isAtEnd || isHeard(position, audio_length);
  const seconds = String(Math.round(position));
  dispatch(postMyListenProgress(episode_id, seconds, audio_length, isPlayed));
}

let keptPosition = 0;

function followProgress({ position }: AudioProgress): void {
  const track = currentTrack();
  if (!track || getState().episodePlayer.keepPlayerPaused) return;
  if (Math.abs(position - keptPosition) >= keepEvery) {
    keptPosition = position;
    keepPosition(position);
  }
  reportProgress(track, position);
  if (position > listenAfter) postListen(track);
}

function followError(): void {
  const track = currentTrack();
  if (!track) return;
  // Nobody has asked for the sound of a restored episode yet.
  if (getState().episodePlayer.keepPlayerPaused) track.isBroken = true;
  else recover(track, audio.progress().position);
}

function followState(state: AudioState): void {
  const track = currentTrack();
  if (track && state === 'playing') track.hasSounded = true;
  if (state === 'paused') keepPosition();
}

let hasAskedForRating = false;

function followEnd(): void {
  const track = currentTrack();
  if (!track) return;
  // The last report may be half a minute old; without this one the episode would stay half heard.
  const { lastPostedPosition, episode } = track;
  if (!isHeard(lastPostedPosition, episode.audio_length)) {
    postProgress(track, audio.progress().position, true);
  }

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
  const isOfThisEpisode = savedPosition?.episodeID === episode.episode_id;
  const position = isOfThisEpisode ? savedPosition.position : episode.played_duration;
  playTrack(episode, position);

  // The user may have gone on with it on another device.
  const reply = await dispatch(getMyListenProgress(episode.episode_id));
  const heard = reply.ok ? (reply.body.played_duration ?? 0) : 0;
  if (heard > (position ?? 0) + postEvery) resumeAt(heard);
}

/** The player's own life, whatever is on screen; returns what ends it. */
export function startPlayer(): () => void {
  const stops = [
    audio.on('progress', followProgress),
    audio.on('error', followError),
    audio.on('end', followEnd),
    audio.on('state', followState),
  ];
  restore();
  return () => {
    for (const stop of stops) stop();
  };
}
