import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioState } from '@/platform/audio/types';
import { downloadedAudioPath } from '@/server/downloads/entries';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { closePlayerForGood, playNextEpisode, recoverFromError } from './launch';
import { postListen } from './listenPost';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { getMyListenProgress, postMyListenProgress } from './requests';
import {
  currentTrack,
  isFinished,
  playTrack,
  reloadTrack,
  restartIfFinished,
  resumeAt,
  savePosition,
  type Track,
} from './track';

// All in seconds.
const postEvery = 30;
/** Persisting takes a second more, so even at double speed under 5 seconds are lost. */
const saveEvery = 2;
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
  const isPlayed = isAtEnd || isFinished(position, audio_length);
  const seconds = Math.round(position);
  const post = postMyListenProgress(episode_id, String(seconds), audio_length, isPlayed);
  if ((await dispatch(post)).ok) track.onServer = seconds;
}

function handleProgress(): void {
  if (audio.progress().duration > 0) restartIfFinished();

  const track = currentTrack();
  const { keepPlayerPaused, savedPosition } = getState().episodePlayer;
  if (!track || keepPlayerPaused) return;
  // While nothing plays, only a position that the user chose is worth saving.
  if (audio.state() !== 'playing' && track.positionStatus !== 'chosen') return;

  const { position } = audio.progress();
  const isSaved =
    savedPosition?.episodeID === track.episode.episode_id &&
    Math.abs(position - savedPosition.position) < saveEvery;
  if (!isSaved) savePosition(position);
  // A report could overtake the request for the server's position and overwrite that position.
  if (track.positionStatus !== 'open') reportProgress(track, position);
  if (position > listenAfter) postListen(track);
}

function handleError(): void {
  const track = currentTrack();
  if (!track || track.isBroken) return;
  // A paused episode fails silently, and is loaded again when the user presses play.
  if (audio.state() === 'paused') track.isBroken = true;
  else recoverFromError(track);
}

function handleState(state: AudioState): void {
  const track = currentTrack();
  if (track && state === 'playing') {
    track.hasPlayed = true;
    track.isBroken = false;
    if (track.awaitsNext) retryNext(track);
  }
  if (track?.hasPlayed && state === 'paused') savePosition();
}

/**
 * After a request for the next episode that failed, a press on play asks again. If that fails too,
 * the episode that has ended plays once more.
 */
async function retryNext(track: Track): Promise<void> {
  track.awaitsNext = false;
  audio.pause();
  const { playlistID } = getState().episodePlayer.playerControlState;
  if (!(await playNextEpisode(track.episode.episode_id, playlistID))) audio.play();
}

/**
 * When the playing episode's download is deleted, switches to streaming: immediately during
 * playback, otherwise at the next press on play.
 */
function handleDeletedDownload(): void {
  const track = currentTrack();
  if (
    track?.source !== 'download' ||
    track.isBroken ||
    downloadedAudioPath(track.episode.episode_id)
  )
    return;
  if (['playing', 'buffering', 'connecting'].includes(audio.state())) reloadTrack();
  else track.isBroken = true;
}

let hasAskedForRating = false;

function handleEnd(): void {
  const track = currentTrack();
  if (!track) return;
  // The last report may be 30 seconds old; without a final one the episode would stay unfinished.
  const { lastPostedPosition, episode } = track;
  const { position } = audio.progress();
  const isReported = [position, episode.audio_length].every((end) =>
    isFinished(lastPostedPosition, end),
  );
  if (!isReported) postProgress(track, position, true);

  const { playNextEpisode: playsNext, playlistID } = getState().episodePlayer.playerControlState;
  track.awaitsNext = playsNext;
  if (playsNext) playNextEpisode(episode.episode_id, playlistID);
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
  const hasAdvanced =
    heard !== track.onServer &&
    heard > track.start + postEvery &&
    !isFinished(heard, episode.audio_length);
  track.onServer = heard;
  resumeAt(hasAdvanced ? heard : 0);
}

/**
 * Subscribes the player to audio events, whatever is on screen, and restores the last episode.
 * Returns a function that unsubscribes.
 */
export function startPlayer(): () => void {
  const stops = [
    audio.on('progress', handleProgress),
    audio.on('error', handleError),
    audio.on('end', handleEnd),
    audio.on('state', handleState),
    store.subscribe(handleDeletedDownload),
  ];
  restore();
  return () => {
    for (const stop of stops) stop();
  };
}
