import './phone';
import './nativeAudio';
import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { jumpSeconds } from '@/platform/audio/types';
import { startPlayer } from '@/player/audioEvents';
import { nextSpeed, playOrPause } from '@/player/controls';
import { savedEpisodePlayer } from '@/player/episodePlayerReducer';
import { closePlayerForGood, launchPlayer } from '@/player/launch';
import { setIsTimerRunning, setTimerSeconds } from '@/player/PlayerActions';
import { PlaybackService } from '@/player/playbackService';
import { startSleepTimer } from '@/player/sleepTimer';
import { currentTrack, seekTo } from '@/player/track';
import { putDownloadEntry } from '@/server/downloads/entries';
import {
  after,
  type Button,
  bridge,
  heardFiles,
  hosts,
  installNativeAudio,
  lockScreen,
  setOnline,
  setStuck,
  system,
} from './nativeAudio';
import { phone, resetPhone } from './phone';
import { seededRandom } from './random';
import { serve } from './service';
import { putSlices, resetStore, signIn } from './store';

// All in seconds.
export const episodeLength = 300;
/** How long the screen may differ from what sounds, and an episode sound after a stop. */
const tolerance = 3;
const longestWait = 20;
/** What is heard again after a return to an episode. */
const recap = 30;
const allowedLoss = 10;

const episodeCount = 40;
const addressOf = (id: number) => `https://audio.example/${id}.mp3`;

/** What the app's views show of the player. */
export function screen() {
  const { isPlayerOpen, episodeID, doNotPlayEpisode } = getState().episodePlayer.playerControlState;
  const state = audio.state();
  if (!isPlayerOpen) return { shows: 'no player', id: null };
  if (doNotPlayEpisode || ['none', 'connecting', 'buffering'].includes(state))
    return { shows: 'loading', id: episodeID };
  return { shows: state === 'playing' ? 'playing' : 'paused', id: episodeID };
}

/**
 * Somebody who listens to podcasts, on a simulated phone with the whole player, and with a server
 * that remembers positions. Each second the day checks what any listener expects, and collects the
 * faults.
 */
export class ListeningDay {
  readonly faults = new Set<string>();
  /** The positions that the server knows. */
  readonly positions = new Map<number, number>();
  /** The episodes that the server was told were played to their end, once for each report. */
  readonly finished: number[] = [];
  readonly random: () => number;

  /** The episodes' length by their records. The server stores no position beyond it. */
  private readonly recordLength: number;

  private stops: (() => void)[] = [];
  /** The app's process. Its requests end with it. */
  private process: object | null = null;
  /** Why nothing may sound, until the listener wants to hear something. */
  private silence: string | null = null;
  private silentFor = 0;
  private waitsFor = 0;
  private differsFor = 0;
  private timerEndsAt = Number.POSITIVE_INFINITY;
  /** How far the listener is in each episode. */
  private readonly places = new Map<number, number>();
  private last: { id: number; position: number } | null = null;
  /** Whether a request got no answer. */
  private hasHung = false;

  constructor(name: 'android' | 'ios', seed: number) {
    this.random = seededRandom(seed);
    this.recordLength = episodeLength + ((seed % 3) - 1) * 40;
    jest.useFakeTimers();
    resetPhone();
    resetStore();
    signIn();
    this.serve();
    this.start(name);
  }

  /** A random number of seconds or positions. */
  some(from: number, to: number): number {
    return from + this.random() * (to - from);
  }

  async wait(seconds: number): Promise<void> {
    for (let left = seconds; left > 0; left -= 1) {
      await jest.advanceTimersByTimeAsync(Math.min(left, 1) * 1000);
      if (left >= 1) this.check();
    }
  }

  launch(id: number): void {
    system.setLocked(false);
    this.wants(null);
    dispatch(launchPlayer(id, this.episode(id), true));
  }

  /** The app's button, which is a spinner while an episode loads. */
  pressButton(): void {
    system.setLocked(false);
    const { shows } = screen();
    if (shows !== 'playing' && shows !== 'paused') return;
    this.wants(shows === 'playing' ? 'a pause' : null);
    playOrPause();
  }

  /** A seek on the app's seek bar. */
  seek(position: number): void {
    system.setLocked(false);
    this.moves(position);
    seekTo(position);
  }

  /** The episode's download has finished. */
  download(id: number): void {
    const entry = {
      downloadURL: addressOf(id),
      downloadPercentage: 1,
      downloadStartTime: 0,
      apiConnectionCount: 1,
      downloadCompleted: true,
      episodeData: { id, downloadedAudio: `/kept/${id}.mp3` },
    };
    putDownloadEntry(1, id, entry);
  }

  changeSpeed(): void {
    nextSpeed();
  }

  startTimer(seconds: number): void {
    system.setLocked(false);
    this.timerEndsAt = Date.now() + seconds * 1000;
    dispatch(setTimerSeconds(seconds));
    dispatch(setIsTimerRunning(true));
  }

  close(): void {
    system.setLocked(false);
    this.wants('closing the player');
    closePlayerForGood();
  }

  /** The hosts close their connections in the middle of the files. */
  breakStreams(): void {
    if (heardFiles().some(({ address }) => address.startsWith('http'))) system.breakStreams();
  }

  /** A button of the lock screen or a headset. */
  pressOutside(button: Button): void {
    const controls = lockScreen();
    const isOnAndroidOnly = button === 'stop' || button === 'previous';
    if (!controls || (isOnAndroidOnly && phone.system === 'ios')) return;
    if (button === 'pause' && !controls.showsPause) return;
    const isJumpBack = button === 'back' || button === 'previous';
    const isJump = button === 'forward' || isJumpBack;
    // A jump has no effect on an episode that must be loaded again.
    if (isJump && (audio.state() === 'stopped' || currentTrack()?.needsReload)) return;
    if (button === 'play') this.wants(null);
    if (button === 'pause') this.wants('a pause on the lock screen');
    // The phone's player doesn't tell of a stop while it is empty, as before the first episode.
    if (button === 'stop' && !controls.isPlayerEmpty) this.wants('a stop');
    // Not from how far the listener is: after a return to an episode, the last part is repeated.
    if (button === 'forward') this.moves(controls.position + jumpSeconds);
    // After an episode's end, "previous" starts it over.
    const isRestart = button === 'previous' && controls.position >= episodeLength;
    if (isJumpBack) this.moves(isRestart ? 0 : Math.max(controls.position - jumpSeconds, 0));
    system.press(button);
  }

  playOtherApp(): void {
    if (heardFiles().length > 0) this.wants('another app');
    system.playOtherApp();
  }

  unplugHeadset(): void {
    if (heardFiles().length > 0) this.wants('the headset was unplugged');
    system.unplugHeadset();
  }

  /** Ends the app's process and opens the app again. By then the app knows of the last press. */
  async restart(): Promise<void> {
    await this.wait(bridge.delay / 1000);
    const saved = savedEpisodePlayer(JSON.parse(JSON.stringify(getState().episodePlayer)));
    this.quit();
    // Closing the player sends its position, which a killed app can't.
    await this.wait(0.01);
    this.timerEndsAt = Number.POSITIVE_INFINITY;
    this.wants('a restart');
    putSlices({ episodePlayer: { ...getState().episodePlayer, ...saved } });
    this.start(phone.system as 'android' | 'ios');
  }

  /** Lets the last requests finish, since some modules wait for them in the next test too. */
  async end(): Promise<void> {
    this.quit();
    setOnline(true);
    setStuck(false);
    await jest.advanceTimersByTimeAsync(5000);
    jest.useRealTimers();
  }

  private quit(): void {
    for (const stop of this.stops) stop();
    closePlayerForGood();
    this.process = null;
  }

  expectScreen(shows: string, id = screen().id): void {
    const now = screen();
    if (now.shows === shows && now.id === id) return;
    this.faults.add(`the screen shows ${now.shows} (${now.id}), not ${shows} (${id})`);
  }

  expectSpeed(speed: number): void {
    const heard = heardFiles()[0]?.speed;
    if (heard !== speed) this.faults.add(`the speed is ${heard}, not ${speed}`);
  }

  /** Goes on with an episode on another device, up to `position`. */
  listenElsewhere(id: number, position: number): void {
    this.positions.set(id, position === episodeLength ? this.recordLength : position);
    this.places.set(id, position);
  }

  /** Closes the player, and compares the server's positions with what was heard. */
  async expectServerToKnow(): Promise<void> {
    await this.wait(2);
    this.close();
    setStuck(false);
    if (this.hasHung) {
      // The app gives up what has hung, and tries again with the next connection.
      await this.wait(70);
      setOnline(false);
    }
    setOnline(true);
    await this.wait(20);
    for (const [id, place] of this.places) {
      // The first seconds of an episode aren't reported.
      if (place < 5) continue;
      const known = this.positions.get(id) ?? 0;
      // There the server knows no more than "at the end".
      if (known === this.recordLength && place > Math.min(known, episodeLength - 3)) continue;
      // The last jump may have come too early, while the episode was loading.
      const isRight =
        known > place - jumpSeconds - allowedLoss && known < place + recap + allowedLoss;
      if (!isRight)
        this.faults.add(`the server has ${known} s of ${id}, not ${Math.round(place)} s`);
    }
  }

  private episode(id: number) {
    return {
      episode_id: id,
      title: `Episode ${id}`,
      audio_url: addressOf(id),
      audio_length: this.recordLength,
    };
  }

  private start(name: 'android' | 'ios'): void {
    installNativeAudio(name);
    hosts.defaultLength = episodeLength;
    hosts.loadingTime = this.some(50, 3000);
    if (this.random() < 0.5) hosts.applePatience = this.some(1000, 60_000);
    bridge.delay = this.some(1, 500);
    this.process = {};
    PlaybackService();
    this.stops = [startPlayer(), startSleepTimer()];
  }

  private wants(silence: string | null): void {
    if (Date.now() > this.timerEndsAt - 1000) this.timerEndsAt = Number.POSITIVE_INFINITY;
    this.silence = silence;
    this.silentFor = 0;
  }

  private moves(position: number): void {
    const { id } = screen();
    if (id) this.places.set(id, Math.min(position, episodeLength));
    this.last = null;
  }

  private check(): void {
    const [file, other] = heardFiles();
    if (other) this.faults.add('two episodes sound at once');
    const id = Number(file?.address.match(/(\d+)\.mp3/)?.[1]);
    const heard = file ? { id, position: file.position } : null;

    this.checkScreen(heard?.id);
    this.checkSilence(Boolean(heard));
    if (heard) this.checkPlace(heard);
    else if (this.last && this.last.position > episodeLength - 3) {
      this.places.set(this.last.id, episodeLength);
    }
    this.last = heard;
  }

  private checkScreen(heard: number | undefined): void {
    const { shows, id } = screen();
    const isRight = heard ? shows === 'playing' && id === heard : shows !== 'playing';
    this.differsFor = isRight ? 0 : this.differsFor + 1;
    if (this.differsFor > tolerance) {
      this.faults.add(`${heard ? 'an episode' : 'nothing'} sounds, but the screen shows ${shows}`);
    }
    const canLoad = hosts.isOnline && !hosts.areStuck;
    this.waitsFor = !heard && shows === 'loading' && canLoad ? this.waitsFor + 1 : 0;
    if (this.waitsFor > longestWait) this.faults.add('a spinner never stops');
  }

  private checkSilence(sounds: boolean): void {
    if (Date.now() > this.timerEndsAt) this.wants('the end of the sleep timer');
    this.silentFor = this.silence ? this.silentFor + 1 : 0;
    if (sounds && this.silentFor > tolerance) {
      this.faults.add(`an episode sounds after ${this.silence}`);
    }
  }

  private checkPlace({ id, position }: { id: number; position: number }): void {
    const known = this.places.get(id) ?? 0;
    const isRestarted = known > episodeLength - 5 && position < episodeLength / 2;
    const place = isRestarted ? 0 : known;
    const expected = Math.round(place / 10) * 10;
    if (position < place - recap - allowedLoss) {
      this.faults.add(`a position is lost: ${Math.round(position)} s instead of ${expected} s`);
    }
    if (position > place + allowedLoss) {
      this.faults.add(`a part is skipped: ${Math.round(position)} s instead of ${expected} s`);
    }
    this.places.set(id, position);
  }

  private serve(): void {
    const lastID = () => Number(received.at(-1)?.path.match(/(?:episodeId|episode_id)=(\d+)/)?.[1]);
    const received = serve({
      'v2/episode/my-listen-progress': () => ({
        body: { played_duration: this.positions.get(lastID()) ?? 0 },
      }),
      'v2/episode/set-listen-progress': () => {
        const report = JSON.parse(String(received.at(-1)?.body));
        const position = Math.min(Number(report.played_duration), this.recordLength);
        this.positions.set(report.episode_id, report.is_played ? this.recordLength : position);
        if (report.is_played) this.finished.push(report.episode_id);
        return {};
      },
      'v2/player/next-episode': () => {
        const id = lastID() + 1;
        return { body: { episode_id: id, episode_data: this.episode(id) } };
      },
      ...Object.fromEntries(Array.from({ length: episodeCount }, (_, id) => [addressOf(id), {}])),
    });
    const { fetch } = globalThis;
    globalThis.fetch = async (address, request) => {
      const { process } = this;
      const isAudio = String(address).endsWith('.mp3');
      const travel = async () => {
        await new Promise<void>((resolve) => {
          after(this.some(50, 1000), resolve);
        });
        if (!hosts.isOnline || process !== this.process) throw new Error('No connection');
      };
      await travel();
      if (hosts.areStuck) {
        this.hasHung = true;
        await new Promise((_, reject) => {
          request?.signal?.addEventListener('abort', () => reject(new Error('Given up')));
        });
      }
      const response = await fetch(address, request);
      await travel();
      // The hosts send each listener on to a file of their own, which is gone after a while.
      const url = `${address}?until=${Date.now() + this.some(200, 2000) * 1000}`;
      return isAudio ? Object.defineProperty(response, 'url', { value: url }) : response;
    };
  }
}
