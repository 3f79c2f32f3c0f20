import { checkInternetIsConected } from '@/core/device/connection';
import { showAlert } from '@/core/dialogs/alerts';
import { isRefusal } from '@/core/requests/RequestResult';
import { settings } from '@/core/settings';
import { type DeferredAction, dispatch, getState, unchanged } from '@/core/store';
import { audio } from '@/platform/audio';
import { play } from './controls';
import { clearEpisodeDetails, closePlayer, playerLaunched } from './PlayerActions';
import { fetchServerPosition } from './positions';
import { type PlayingEpisode, streamOf } from './records';
import { autoReportIssue, checkAudio, fetchEpisode, fetchNextEpisode } from './requests';
import {
  awaitNext,
  clearKeepPaused,
  compareWithServer,
  currentTrack,
  keepPaused,
  playTrack,
  reloadOnPlay,
  retryTrack,
  stopTrack,
  type Track,
} from './track';

/**
 * Stops playback, removes the system's media controls, and closes the player. Resolves when the
 * server has been told the position.
 */
export function closePlayerForGood(): Promise<void> {
  const whenReported = stopTrack();
  audio.destroy();
  clearKeepPaused();
  dispatch(closePlayer());
  dispatch(clearEpisodeDetails());
  return whenReported;
}

/** Strips the query from the audio URL of tracking hosts, which play better without it. */
function withoutTrackingQuery(episode: PlayingEpisode): PlayingEpisode {
  const marker = settings.stripQueryAudioHostMarker;
  const isTrackingHost = marker && episode.audio_url?.includes(marker);
  return isTrackingHost ? { ...episode, audio_url: episode.audio_url?.split('?')[0] } : episode;
}

/** Returns a check that stays true until the player is launched again or closed. */
export const watchLaunch = () => unchanged(({ episodePlayer }) => episodePlayer.playerControlState);

/**
 * The only entry point to playback. Fetches the episode if `record` is omitted. An episode that is
 * already open just resumes, and goes on with the list `playlistID` if there is one.
 */
export const launchPlayer =
  (
    episodeID: number,
    record: PlayingEpisode | null = null,
    playNextEpisode = false,
    playlistID: number | null = null,
  ): DeferredAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { playerControlState: open, playingEpisodeDetails: episodeDetails } =
      getState().episodePlayer;
    const isOpen = open.isPlayerOpen && open.episodeID === episodeID;
    const isOtherList = playlistID !== null && playlistID !== open.playlistID;
    // What is still being prepared belongs to its launch, so another list needs a launch of its own.
    if (isOpen && !(isOtherList && open.doNotPlayEpisode)) {
      const track = currentTrack();
      // An episode that has ended and is chosen again doesn't give way to the next one.
      if (track) awaitNext(track, false);
      if (isOtherList) {
        dispatch(playerLaunched({ ...open, playlistID, playNextEpisode, episodeDetails }));
      }
      // An episode that is still being prepared will start playing by itself.
      if (!open.doNotPlayEpisode) play();
      return;
    }

    clearKeepPaused();
    stopTrack();
    const launch = { episodeID, playlistID, playNextEpisode };
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode: true, episodeDetails: record }));
    const isCurrent = watchLaunch();
    const serverPosition = fetchServerPosition(episodeID);
    if (!record) {
      const reply = await dispatch(fetchEpisode(episodeID));
      if (!isCurrent()) return;
      if (!reply.ok) {
        closePlayerForGood();
        return;
      }
      record = reply.body;
    }

    const episode = withoutTrackingQuery(record);
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode: false, episodeDetails: episode }));
    await compareWithServer(playTrack(episode), serverPosition);
  };

/**
 * Plays the episode that the server names as next. Closes the player after the last episode, or if
 * the server refuses to name one, as for a list that has been deleted. Returns false, leaving the
 * player as it is, if there is no answer or it is no longer wanted.
 */
export async function playNextEpisode(episodeID: number, isWanted = () => true): Promise<boolean> {
  const { playlistID } = getState().episodePlayer.playerControlState;
  const isCurrent = watchLaunch();
  const reply = await dispatch(fetchNextEpisode(episodeID, playlistID));
  if (!isCurrent()) return true;
  if (!isWanted() || (!reply.ok && !isRefusal(reply))) return false;

  const next = reply.ok && reply.body.episode_id !== -1 ? reply.body.episode_data : undefined;
  if (!next) {
    closePlayerForGood();
  } else {
    const { keepPlayerPaused } = getState().episodePlayer;
    dispatch(launchPlayer(next.episode_id, next, true, playlistID));
    // The sleep timer has ended between the two episodes.
    if (keepPlayerPaused) keepPaused();
  }
  return true;
}

const alertUnavailable = () => showAlert('Oops unfortunately this episode is not available!');

async function giveUp({ episode_id }: PlayingEpisode): Promise<void> {
  alertUnavailable();
  const { playlistID } = getState().episodePlayer.playerControlState;
  if (playlistID && (await playNextEpisode(episode_id))) return;
  closePlayerForGood();
  autoReportIssue(episode_id);
}

/**
 * Handles an audio error by resolving the URL again, since it may redirect elsewhere by now. Gives
 * up on a track that fails a second time without having played. If the host is unreachable, the
 * player stays open and a press on play retries.
 */
export async function recoverFromError(track: Track): Promise<void> {
  const { playerControlState: launch, playingEpisodeDetails } = getState().episodePlayer;
  const episode = playingEpisodeDetails ?? track.episode;
  const setPreparing = (doNotPlayEpisode: boolean) =>
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode, episodeDetails: episode }));

  setPreparing(true);
  const isCurrent = watchLaunch();
  const hasPlayed = Boolean(track.hasBegun || track.heard || track.playsDownload);
  // On Android, the lock screen's play button may load the audio again meanwhile.
  const stopWatching = audio.on('state', (state) => {
    if (state === 'playing' && isCurrent()) setPreparing(false);
  });
  // An unreadable download still has the URL that it was downloaded from.
  const check = await checkAudio(episode.audio || streamOf(episode), hasPlayed);
  stopWatching();
  if (!isCurrent()) return;

  if (audio.state() === 'buffering') {
    setPreparing(false);
  } else if (check === 'unreachable') {
    setPreparing(false);
    reloadOnPlay(track);
    // A failed request may already have shown the offline popup.
    const isPopupShown = getState().app.internetPopupShown;
    if (await checkInternetIsConected(!isPopupShown)) alertUnavailable();
  } else if (check === 'missing' || (track.isRetry && !track.playsDownload)) {
    await giveUp(episode);
  } else {
    setPreparing(false);
    retryTrack(track, check.address);
  }
}
