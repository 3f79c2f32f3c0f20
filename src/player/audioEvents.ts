import { AppState } from 'react-native';
import { isOnline } from '@/core/device/connection';
import { isRefusal } from '@/core/requests/RequestResult';
import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioState } from '@/platform/audio/types';
import { network } from '@/platform/network';
import { downloadedAudioPath } from '@/server/downloads/entries';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { closePlayerForGood, playNextEpisode, recoverFromError } from './launch';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { lastPosition, savedPositionOf, savePosition, sendUnsentPositions } from './positions';
import {
  compareWithServer,
  currentTrack,
  playTrack,
  reloadTrack,
  reportPosition,
  restartIfFinished,
  type Track,
  updatePosition,
} from './track';

/** In seconds. */
const listenAfter = 60;

/** Milliseconds before retrying a post that didn't reach the server. */
const retryDelay = 30_000;

/** Milliseconds after which the user may have listened on another device. */
const comparisonHolds = 60_000;

/** Posts to the user's feed that they listened to the episode, once per track. */
async function postListen(track: Track): Promise<void> {
  if (track.isListenPosted || Date.now() < track.listenPostDueAt) return;
  track.isListenPosted = true;

  const { episode_id } = track.episode;
  const reply = await dispatch(
    createFeedItem({
      linkedID: episode_id,
      linkedType: 'episode',
      text: null,
      stars: null,
      taggedUsers: null,
      isAutomatic: true,
    }),
  );
  if (reply.ok) {
    dispatch(getReviewsForEpisodePage(episode_id));
  } else if (!isRefusal(reply)) {
    track.isListenPosted = false;
    track.listenPostDueAt = Date.now() + retryDelay;
  }
}

function handleProgress(): void {
  const track = currentTrack();
  if (!track) return;
  restartIfFinished(track);
  if (audio.state() !== 'playing' || getState().episodePlayer.keepPlayerPaused) return;

  const { position } = audio.progress();
  updatePosition(track, position);
  if (position > listenAfter) postListen(track);
}

function handleError(): void {
  const track = currentTrack();
  if (!track || track.needsReload) return;
  // A paused episode fails silently, and is loaded again when the user presses play.
  if (audio.state() === 'paused') track.needsReload = true;
  else recoverFromError(track);
}

function handleState(state: AudioState): void {
  const track = currentTrack();
  if (!track) return;
  if (state === 'playing') {
    track.hasBegun = true;
    track.isRetry = false;
    track.needsReload = false;
    if (track.awaitsNext) retryNext(track);
    // The clock may have been set back.
    else if (Math.abs(Date.now() - track.comparedAt) > comparisonHolds) compareWithServer(track);
  } else if (state === 'paused' && track.hasBegun) {
    updatePosition(track, audio.progress().position, { isStopped: true });
  }
}

/**
 * After a request for the next episode that failed, a press on play asks again. If that fails too,
 * the episode that has ended plays once more.
 */
async function retryNext(track: Track): Promise<void> {
  audio.pause();
  if (await playNextEpisode(track.episode.episode_id)) return;
  track.awaitsNext = false;
  audio.play();
}

/**
 * When the playing episode's download is deleted, switches to streaming: immediately during
 * playback, otherwise at the next press on play.
 */
function handleDeletedDownload(): void {
  const track = currentTrack();
  const isDeleted = track?.playsDownload && !downloadedAudioPath(track.episode.episode_id);
  if (!isDeleted || track.needsReload) return;
  if (['playing', 'buffering', 'connecting'].includes(audio.state())) reloadTrack();
  else track.needsReload = true;
}

let hasAskedForRating = false;

function handleEnd(): void {
  const track = currentTrack();
  if (!track) return;
  const { episode } = track;
  savePosition(episode, audio.progress().position, { isAtEnd: true });
  reportPosition(track);

  track.awaitsNext = getState().episodePlayer.playerControlState.playNextEpisode;
  if (track.awaitsNext) playNextEpisode(episode.episode_id);
  else closePlayerForGood();

  if (!hasAskedForRating) RateAppPrompt();
  hasAskedForRating = true;
}

/** Restores the episode that was open when the app last quit, paused at its saved position. */
function restore(): void {
  const { playerControlState, playingEpisodeDetails: episode } = getState().episodePlayer;
  if (!playerControlState.isPlayerOpen) return;
  if (!episode) {
    closePlayerForGood();
    return;
  }
  // Any preparation of the episode ended when the app quit.
  const launch = { ...playerControlState, doNotPlayEpisode: false };
  dispatch(playerLaunched({ ...launch, episodeDetails: episode }));
  dispatch(setKeepPlayerPaused(true));
  const track = playTrack(episode, lastPosition(episode).playback);
  // The app may have quit after the episode's end, before the next one could be asked for.
  const hasEnded = savedPositionOf(episode.episode_id)?.isPlayed;
  track.awaitsNext = hasEnded && playerControlState.playNextEpisode;
}

/**
 * Brings this phone and the server up to date with each other: at the start, and whenever the
 * connection or the app is back. A playing episode reports its position by itself.
 */
async function synchronisePositions(): Promise<void> {
  if (!(await isOnline())) return;
  const track = currentTrack();
  if (track && audio.state() !== 'playing') compareWithServer(track);
  sendUnsentPositions();
}

/**
 * Subscribes the player to audio events, whatever is on screen, and restores the last episode.
 * Returns a function that unsubscribes.
 */
export function startPlayer(): () => void {
  const appState = AppState.addEventListener('change', (state) => {
    if (state === 'active') synchronisePositions();
  });
  const stops = [
    () => appState.remove(),
    network.watch(synchronisePositions),
    audio.on('progress', handleProgress),
    audio.on('error', handleError),
    audio.on('end', handleEnd),
    audio.on('state', handleState),
    store.subscribe(handleDeletedDownload),
  ];
  restore();
  synchronisePositions();
  return () => {
    for (const stop of stops) stop();
  };
}
