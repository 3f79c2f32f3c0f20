import { AppState } from 'react-native';
import { isOnline } from '@/core/device/connection';
import { isRefusal } from '@/core/requests/RequestResult';
import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import { stayAwake, wait } from '@/platform/audio/standby';
import type { AudioState } from '@/platform/audio/types';
import { network } from '@/platform/network';
import { downloadedAudioPath } from '@/server/downloads/entries';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { closePlayerForGood, playNextEpisode, recoverFromError } from './launch';
import { playerLaunched, setKeepPlayerPaused } from './PlayerActions';
import { isAtEnd, lastPosition, savePosition, sendUnsentPositions } from './positions';
import {
  awaitNext,
  canTakeDownload,
  clearKeepPaused,
  compareWithServer,
  currentTrack,
  keepPaused,
  markPlaying,
  playTrack,
  reloadOnPlay,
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

/** Milliseconds that a press on play waits for the next episode. */
const nextPatience = 5000;

/** Milliseconds after a press on play in which something may still start. */
const longestDelay = 15_000;

/** Milliseconds after which the user may have listened on another device. */
const comparisonHolds = 60_000;

/** The timestamp from which a track's listen may be posted. Infinity once it has been. */
const listenDueAt = new WeakMap<Track, number>();

/** Posts to the user's feed that they listened to the episode, once per track. */
async function postListen(track: Track): Promise<void> {
  if (Date.now() < (listenDueAt.get(track) ?? 0)) return;
  listenDueAt.set(track, Number.POSITIVE_INFINITY);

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
    listenDueAt.set(track, Date.now() + retryDelay);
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

/**
 * Whether the audio plays on after its stated end, as some files do. Android gives them up a minute
 * later.
 */
function isOverlong(): boolean {
  const { position, duration } = audio.progress();
  return duration > 0 && position > duration;
}

function handleError(): void {
  const track = currentTrack();
  if (!track) return;
  const isPaused = audio.state() === 'paused';
  if (!isPaused && isOverlong()) {
    reloadOnPlay(track);
    // The next episode may follow.
    stayAwake();
    handleEnd();
  } else if (canTakeDownload(track)) reloadTrack(!isPaused);
  // A paused episode fails silently, and is loaded again when the user presses play.
  else if (isPaused) reloadOnPlay(track);
  else if (!track.needsReload) recoverFromError(track);
}

function handleState(state: AudioState): void {
  const track = currentTrack();
  if (!track) return;
  if (state === 'playing') {
    markPlaying(track);
    if (track.awaitsNext) retryNext(track);
    // The clock may have been set back.
    else if (Math.abs(Date.now() - track.comparedAt) > comparisonHolds) compareWithServer(track);
  } else if (state === 'paused' && track.hasBegun) {
    updatePosition(track, audio.progress().position, { isStopped: true });
  }
}

/** After a press on play that asked for the next episode: the timestamp from which that is late. */
let lateAt = Number.POSITIVE_INFINITY;

/** Nothing starts long after a press, nor after the user has gone back. */
const mayFollow = (track: Track) => () => track.awaitsNext && Date.now() < lateAt;

/**
 * After a request for the next episode that failed, a press on play asks again. If that fails too,
 * the episode that has ended plays once more.
 */
async function retryNext(track: Track): Promise<void> {
  lateAt = Date.now() + longestDelay;
  // Play was pressed, which ends an earlier `keepPaused`. The event of a press outside the app would do
  // so, but doesn't come after this pause.
  clearKeepPaused();
  audio.pause();
  // A locked phone falls asleep while nothing sounds.
  stayAwake();
  const isWanted = mayFollow(track);
  await Promise.race([playNextEpisode(track.episode.episode_id, isWanted), wait(nextPatience)]);
  const { keepPlayerPaused } = getState().episodePlayer;
  if (track !== currentTrack() || !isWanted() || keepPlayerPaused) return;
  awaitNext(track, false);
  audio.play();
}

/**
 * Changes over to the stream when the playing episode's download is deleted, and to the download when
 * the stream has run dry.
 */
function followDownload(): void {
  const track = currentTrack();
  if (!track) return;
  const isDeleted = track.playsDownload && !downloadedAudioPath(track.episode.episode_id);
  // A player that is held, and yet plays, was started outside the app. The event for that comes next,
  // and loads the audio again.
  const isHeld = getState().episodePlayer.keepPlayerPaused;
  const isActive = !isHeld && ['playing', 'buffering', 'connecting'].includes(audio.state());
  if (isDeleted && !isActive) reloadOnPlay(track);
  else if (isDeleted || (isActive && canTakeDownload(track) && !isOverlong())) reloadTrack();
}

let hasAskedForRating = false;

function handleEnd(): void {
  const track = currentTrack();
  if (!track) return;
  const { episode } = track;
  savePosition(episode, audio.progress().position, { isAtEnd: true });
  reportPosition(track);

  awaitNext(track, getState().episodePlayer.playerControlState.playNextEpisode);
  lateAt = Number.POSITIVE_INFINITY;
  if (track.awaitsNext) playNextEpisode(episode.episode_id, mayFollow(track));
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
  awaitNext(track, isAtEnd(episode.episode_id) && playerControlState.playNextEpisode);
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
    audio.on('state', followDownload),
    // The next episode waits for a press on play, or the rest of this one after a phone call.
    audio.on('headphonesGone', keepPaused),
    store.subscribe(followDownload),
  ];
  restore();
  synchronisePositions();
  return () => {
    for (const stop of stops) stop();
  };
}
