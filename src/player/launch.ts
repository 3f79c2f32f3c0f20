import { checkInternetIsConected } from '@/core/device/connection';
import { showAlert } from '@/core/dialogs/alerts';
import { unchanged } from '@/core/requests/unchanged';
import { settings } from '@/core/settings';
import { type DeferredAction, dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { keptAudio } from '@/server/downloads/entries';
import { play } from './controls';
import { type PlayingEpisode, streamOf } from './episodePlayerReducer';
import { clearEpisodeDetails, closePlayer, playerLaunched } from './PlayerActions';
import {
  autoReportIssue,
  checkAudio,
  fetchEpisode,
  fetchNextEpisode,
  getMyListenProgress,
} from './requests';
import {
  currentTrack,
  playTrack,
  releaseHold,
  reloadTrack,
  resumeAt,
  silence,
  type Track,
} from './track';

/** Lets go of the sound and of the system's media controls, and closes the player. */
export function closePlayerForGood(): void {
  silence();
  audio.destroy();
  releaseHold();
  dispatch(closePlayer());
  dispatch(clearEpisodeDetails());
}

/** Some hosts count listeners in the query, and play better without. */
function withPlainAddress(episode: PlayingEpisode): PlayingEpisode {
  const marker = settings.stripQueryAudioHostMarker;
  const isMarked = marker && episode.audio_url?.includes(marker);
  return isMarked ? { ...episode, audio_url: episode.audio_url?.split('?')[0] } : episode;
}

/** Whether the player is still at the launch that it is at now. */
export const sameLaunch = () => unchanged(({ episodePlayer }) => episodePlayer.playerControlState);

/**
 * The one entry to playback. The record may be left out; it is fetched then. An episode that is open
 * already only goes on.
 */
export const launchPlayer =
  (
    episodeID: number,
    record: PlayingEpisode | null = null,
    playNextEpisode = false,
    playlistID: number | null = null,
  ): DeferredAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { playerControlState: open } = getState().episodePlayer;
    if (open.isPlayerOpen && open.episodeID === episodeID) {
      // One that is still being prepared will sound by itself.
      if (!open.doNotPlayEpisode) play();
      return;
    }

    releaseHold();
    silence();
    const launch = { episodeID, playlistID, playNextEpisode };
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode: true, episodeDetails: record }));
    const isCurrent = sameLaunch();
    const progress = dispatch(getMyListenProgress(episodeID));
    if (!record) {
      const reply = await dispatch(fetchEpisode(episodeID));
      if (!isCurrent()) return;
      if (!reply.ok) {
        closePlayerForGood();
        return;
      }
      record = reply.body;
    }

    const episode = withPlainAddress(record);
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode: false, episodeDetails: episode }));
    const track = playTrack(episode);
    const reply = await progress;
    if (track !== currentTrack()) return;
    if (reply.ok) track.onServer = reply.body.played_duration ?? 0;
    resumeAt(reply.ok ? track.onServer : 0);
  };

/**
 * Goes on with the episode that the server names as next, or closes the player after the last one.
 * False when the server can't be asked; the player then stays as it is.
 */
export async function playNextEpisode(
  episodeID: number,
  playlistID: number | null,
): Promise<boolean> {
  const isCurrent = sameLaunch();
  const reply = await dispatch(fetchNextEpisode(episodeID, playlistID));
  if (!isCurrent()) return true;
  if (!reply.ok) return false;

  const { episode_id, episode_data } = reply.body;
  if (episode_id === -1 || !episode_data) closePlayerForGood();
  else dispatch(launchPlayer(episode_data.episode_id, episode_data, true, playlistID));
  return true;
}

const sayUnavailable = () => showAlert('Oops unfortunately this episode is not available!');

async function giveUp({ episode_id }: PlayingEpisode): Promise<void> {
  sayUnavailable();
  const { playlistID } = getState().episodePlayer.playerControlState;
  if (playlistID && (await playNextEpisode(episode_id, playlistID))) return;
  closePlayerForGood();
  autoReportIssue(episode_id);
}

/**
 * A track whose audio fails is looked up anew: its address may lead elsewhere by now. One that fails
 * again before it has sounded is given up. Out of reach, the player stays as it is, and a press on
 * play tries again.
 */
export async function recover(track: Track): Promise<void> {
  // It may have been downloaded while it was streamed.
  if (track.source === 'stream' && keptAudio(track.episode.episode_id)) {
    reloadTrack();
    return;
  }
  const { playerControlState: launch, playingEpisodeDetails } = getState().episodePlayer;
  const episode = playingEpisodeDetails ?? track.episode;
  const prepare = (doNotPlayEpisode: boolean, episodeDetails: PlayingEpisode) =>
    dispatch(playerLaunched({ ...launch, doNotPlayEpisode, episodeDetails }));

  prepare(true, episode);
  const isCurrent = sameLaunch();
  // A download that can't be read any more still has the address that it came from.
  const check = await checkAudio(episode.audio || streamOf(episode));
  if (!isCurrent()) return;

  const isDownload = track.source === 'download';
  if (check === 'unreachable') {
    prepare(false, episode);
    track.isBroken = true;
    // A request may have told already that the device is offline.
    const isTold = getState().app.internetPopupShown;
    if (await checkInternetIsConected(!isTold)) sayUnavailable();
  } else if (check === 'missing' || (episode.error && !isDownload && !track.hasSounded)) {
    await giveUp(episode);
  } else {
    track.episode = { ...episode, audio_url: check.address, error: true };
    if (isDownload) track.source = 'stream only';
    prepare(false, track.episode);
    reloadTrack();
  }
}
