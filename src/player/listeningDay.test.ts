import { removeDownloadEntry } from '@/server/downloads/entries';
import { episodeLength, ListeningDay, screen } from '@/testing/listeningDay';
import {
  bridge,
  heardFiles,
  hosts,
  lockScreen,
  setOnline,
  setStuck,
  system,
} from '@/testing/nativeAudio';
import { phone } from '@/testing/phone';
import { secondsLeft } from './controls';

/**
 * How often each situation is lived through, always with other delays. Set it to 200 after a change to the
 * player. Far beyond that, about one random day in a thousand fails, for example because a pause on the
 * lock screen is lost while an episode loads.
 */
const runs = Number(process.env.LISTENING_RUNS ?? 2);

type Situation = (day: ListeningDay) => Promise<void>;

async function playToLast(seconds: number, day: ListeningDay): Promise<void> {
  day.launch(1);
  await day.wait(8);
  day.seek(episodeLength - seconds);
  await day.wait(5);
}

const situations: Record<string, Situation> = {
  'one episode follows the other while the phone is locked': async (day) => {
    await playToLast(20, day);
    system.setLocked(true);
    await day.wait(40);
    day.expectScreen('playing', 2);
    await day.wait(episodeLength);
    day.expectScreen('playing', 3);
    if (String(day.finished) !== '1,2') day.faults.add(`the server knows of ${day.finished}`);
  },
  'a spinner shows until an episode sounds': async (day) => {
    for (const id of [1, 5]) {
      day.launch(id);
      await day.wait(0.04);
      day.expectScreen('loading', id);
      await day.wait(20);
      day.expectScreen('playing', id);
    }
  },
  'the phone is locked while the first episode loads': async (day) => {
    day.launch(1);
    await day.wait(0.04);
    system.setLocked(true);
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'the sleep timer ends between two episodes': async (day) => {
    await playToLast(20, day);
    day.startTimer(secondsLeft() + Math.floor(day.some(0, 4)));
    if (day.random() < 0.5) system.setLocked(true);
    await day.wait(60);
    day.expectScreen('paused');
  },
  'the sleep timer ends during a call': async (day) => {
    day.launch(1);
    await day.wait(10);
    day.startTimer(30);
    system.setLocked(true);
    await day.wait(20);
    system.interrupt();
    await day.wait(day.some(15, 300));
    system.endInterruption();
    await day.wait(20);
    day.expectScreen('paused', 1);
    day.pressOutside('play');
    await day.wait(10);
    // An iPhone's app that was suspended takes the first press for the end of the call.
    if (phone.system === 'ios' && screen().shows === 'paused') day.pressOutside('play');
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'the sleep timer ends in a pause': async (day) => {
    day.launch(1);
    await day.wait(10);
    day.startTimer(30);
    day.pressButton();
    system.setLocked(true);
    await day.wait(day.some(40, 3000));
    day.pressOutside('play');
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'a spoken direction interrupts for a few seconds': async (day) => {
    day.launch(1);
    await day.wait(20);
    system.interrupt();
    await day.wait(day.some(1, 5));
    system.endInterruption();
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'the headset is unplugged during a call': async (day) => {
    // An iPhone doesn't tell.
    if (phone.system === 'ios') return;
    day.launch(1);
    await day.wait(20);
    system.interrupt();
    await day.wait(day.some(1, 60));
    system.unplugHeadset();
    await day.wait(day.some(1, 60));
    system.endInterruption();
    await day.wait(10);
    day.expectScreen('paused', 1);
    day.pressOutside('play');
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'the headset is unplugged between two episodes': async (day) => {
    if (phone.system === 'ios') return;
    await playToLast(20, day);
    system.setLocked(true);
    while (heardFiles().length > 0) await day.wait(0.1);
    system.unplugHeadset();
    await day.wait(20);
    day.expectScreen('paused', 2);
    day.pressOutside('play');
    await day.wait(10);
    day.expectScreen('playing', 2);
  },
  'another app plays': async (day) => {
    day.launch(1);
    await day.wait(20);
    day.playOtherApp();
    await day.wait(20);
    day.expectScreen('paused', 1);
    day.pressButton();
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'a dead zone, then play on the lock screen': async (day) => {
    day.launch(1);
    await day.wait(20);
    system.setLocked(true);
    setOnline(false);
    await day.wait(day.some(60, 100));
    setOnline(true);
    await day.wait(3);
    day.pressOutside('play');
    await day.wait(20);
    day.expectScreen('playing', 1);
    day.startTimer(20);
    await day.wait(40);
    day.expectScreen('paused', 1);
  },
  'an episode is downloaded while it plays, then the connection goes': async (day) => {
    day.launch(1);
    await day.wait(20);
    if (day.random() < 0.5) system.setLocked(true);
    day.download(1);
    setOnline(false);
    if (day.random() < 0.5) {
      day.pressOutside('pause');
      await day.wait(day.some(1, 20));
      day.pressOutside('play');
    }
    await day.wait(80);
    day.expectScreen('playing', 1);
  },
  'a download is deleted in a pause, then somebody presses play outside the app': async (day) => {
    day.download(1);
    day.launch(1);
    await day.wait(20);
    day.pressButton();
    await day.wait(2);
    removeDownloadEntry(1, 1);
    await day.wait(2);
    day.pressOutside('play');
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'a stream breaks off offline after its download': async (day) => {
    day.launch(1);
    await day.wait(20);
    if (day.random() < 0.5) system.setLocked(true);
    day.download(1);
    setOnline(false);
    day.breakStreams();
    await day.wait(80);
    day.expectScreen('playing', 1);
  },
  'a headset stops a stream whose episode has been downloaded': async (day) => {
    if (phone.system === 'ios') return;
    // So an update is always on its way.
    bridge.delay = 500;
    day.launch(1);
    await day.wait(20);
    day.download(1);
    day.pressOutside('stop');
    await day.wait(10);
    day.expectScreen('no player');
  },
  'the host hangs while the phone is locked': async (day) => {
    day.launch(1);
    await day.wait(20);
    system.setLocked(true);
    setStuck(true);
    await day.wait(day.some(100, 300));
    setStuck(false);
    await day.wait(5);
    day.pressOutside('play');
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  '+15 s on the lock screen while the next episode loads': async (day) => {
    await playToLast(20, day);
    system.setLocked(true);
    for (let turn = 0; turn < 300 && screen().id === 1; turn += 1) await day.wait(0.1);
    await day.wait(day.some(0, 1));
    day.pressOutside('forward');
    await day.wait(20);
    day.expectScreen('playing', 2);
  },
  'a paused episode is dragged while offline': async (day) => {
    day.launch(1);
    await day.wait(20);
    day.pressButton();
    setOnline(false);
    await day.wait(2);
    day.seek(200);
    await day.wait(day.some(5, 15));
    setOnline(true);
    await day.wait(30);
    day.expectScreen('paused', 1);
    day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'a file runs much longer than it states': async (day) => {
    hosts.overrun = 100;
    day.launch(1);
    await day.wait(8);
    day.seek(episodeLength - 110);
    await day.wait(5);
    system.setLocked(true);
    for (let turn = 0; turn < 130 && screen().id === 1; turn += 1) await day.wait(1);
    await day.wait(10);
    day.expectScreen('playing', 2);
    if (String(day.finished) !== '1') day.faults.add(`the server knows of ${day.finished}`);
  },
  'an episode ends offline, then somebody presses play': async (day) => {
    await playToLast(20, day);
    system.setLocked(true);
    setOnline(false);
    await day.wait(40);
    setOnline(true);
    await day.wait(5);
    // On iOS, the lock screen can't restart what has ended.
    if (day.random() < 0.5 && phone.system === 'android') day.pressOutside('play');
    else day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 2);
    if (String(day.finished) !== '1') day.faults.add(`the server knows of ${day.finished}`);
  },
  'the headphones are off after an episode has ended offline': async (day) => {
    await playToLast(20, day);
    system.setLocked(true);
    setOnline(false);
    await day.wait(40);
    system.unplugHeadset();
    setOnline(true);
    await day.wait(5);
    if (phone.system === 'android') day.pressOutside('play');
    else day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 2);
  },
  'an episode ends while the service hangs, then somebody presses play': async (day) => {
    day.download(1);
    await playToLast(20, day);
    system.setLocked(true);
    setStuck(true);
    await day.wait(40);
    if (phone.system === 'android') day.pressOutside('play');
    else day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'an episode ends offline, and the system ends the app': async (day) => {
    await playToLast(20, day);
    setOnline(false);
    await day.wait(30);
    await day.restart();
    await day.wait(day.some(0, 20));
    setOnline(true);
    await day.wait(5);
    day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 2);
  },
  'a downloaded episode ends offline, and begins again for a moment': async (day) => {
    day.download(1);
    await playToLast(20, day);
    setOnline(false);
    await day.wait(40);
    day.pressButton();
    for (let turn = 0; turn < 300 && heardFiles().length === 0; turn += 1) await day.wait(0.1);
    await day.wait(1);
    day.pressButton();
    if (day.random() < 0.5) await day.restart();
    setOnline(true);
    await day.wait(20);
    if (String(day.finished) !== '1') day.faults.add(`the server knows of ${day.finished}`);
    day.pressButton();
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'an episode ends offline, and is chosen again': async (day) => {
    await playToLast(20, day);
    setOnline(false);
    await day.wait(30);
    setOnline(true);
    day.launch(1);
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'a headset pauses and plays in quick succession': async (day) => {
    day.launch(1);
    await day.wait(20);
    day.pressOutside('pause');
    await day.wait(day.some(0.3, 0.6));
    day.pressOutside('play');
    await day.wait(10);
    day.expectScreen('playing', 1);
  },
  'a headset pauses while the sound waits for data': async (day) => {
    day.launch(1);
    await day.wait(20);
    setOnline(false);
    for (let turn = 0; turn < 100 && screen().shows === 'playing'; turn += 1) await day.wait(1);
    // A phone whose stream has failed already offers no pause.
    if (!lockScreen()?.showsPause) return;
    day.pressOutside('pause');
    await day.wait(5);
    setOnline(true);
    await day.wait(25);
    day.expectScreen('paused', 1);
  },
  'the speed changes while the sound waits for data': async (day) => {
    day.launch(1);
    await day.wait(20);
    day.seek(100);
    await day.wait(0.04);
    day.changeSpeed();
    await day.wait(10);
    day.expectSpeed(1.2);
  },
  'the app is killed and opened again': async (day) => {
    day.launch(1);
    await day.wait(100);
    await day.restart();
    await day.wait(20);
    day.expectScreen('paused', 1);
    day.pressButton();
    await day.wait(20);
    day.expectScreen('playing', 1);
  },
  'the player is closed in a dead zone': async (day) => {
    day.launch(1);
    await day.wait(day.some(35, 60));
    setOnline(false);
    await day.wait(day.some(20, 40));
    day.launch(2);
    await day.wait(day.some(0, 5));
    await day.expectServerToKnow();
  },
  'a response is lost in a dead zone, and the listener goes back': async (day) => {
    day.launch(1);
    await day.wait(10);
    day.seek(200);
    for (let turn = 0; turn < 100 && day.positions.get(1) !== 200; turn += 1) await day.wait(0.04);
    setOnline(false);
    await day.wait(2);
    day.seek(100);
    day.close();
    await day.wait(2);
    await day.expectServerToKnow();
  },
  'a paused episode is continued on another device, and here again': async (day) => {
    day.launch(1);
    await day.wait(day.some(40, 60));
    day.pressButton();
    await day.wait(10);
    day.listenElsewhere(1, 200);
    await day.wait(3600);
    if (day.random() < 0.5) await day.restart();
    setOnline(false);
    setOnline(true);
    await day.wait(20);
    day.pressButton();
    await day.wait(30);
    day.expectScreen('playing', 1);
    await day.expectServerToKnow();
  },
  'an episode that was finished on another device is heard again': async (day) => {
    day.listenElsewhere(1, episodeLength);
    day.launch(1);
    await day.wait(day.some(40, 60));
    await day.expectServerToKnow();
  },
  'the player is closed while an episode loads': async (day) => {
    day.launch(1);
    await day.wait(day.some(0, 2));
    day.close();
    await day.wait(20);
    day.expectScreen('no player');
  },
};

/** What may happen at any time. Each is as likely as the others. */
const happenings: ((day: ListeningDay) => unknown)[] = [
  (day) => day.launch(1 + Math.floor(day.some(0, 5))),
  (day) => day.pressButton(),
  (day) => day.pressButton(),
  (day) => day.seek(day.some(0, episodeLength)),
  (day) => day.seek(episodeLength - day.some(5, 30)),
  (day) => day.changeSpeed(),
  (day) => day.download(1 + Math.floor(day.some(0, 5))),
  (day) => day.download(1 + Math.floor(day.some(0, 5))),
  (day) => removeDownloadEntry(1, 1 + Math.floor(day.some(0, 5))),
  (day) => day.startTimer(Math.floor(day.some(1, 60))),
  (day) => day.pressOutside('play'),
  (day) => day.pressOutside('play'),
  (day) => day.pressOutside('pause'),
  (day) => screen().shows !== 'loading' && day.pressOutside('forward'),
  (day) => screen().shows !== 'loading' && day.pressOutside('back'),
  async (day) => {
    if (screen().shows === 'loading') return;
    day.pressOutside('previous');
    // The phone goes to the start until the app corrects that.
    await day.wait(1);
  },
  (day) => day.pressOutside('stop'),
  (day) => day.playOtherApp(),
  (day) => day.unplugHeadset(),
  (day) => day.restart(),
  (day) => day.close(),
  () => system.setLocked(true),
  () => system.setLocked(true),
  () => setOnline(false),
  () => setOnline(true),
  () => setOnline(true),
  () => setStuck(true),
  () => setStuck(false),
  () => setStuck(false),
  (day) => day.breakStreams(),
  () => system.interrupt(),
  () => system.endInterruption(),
  () => system.endInterruption(),
];

async function liveAtRandom(day: ListeningDay): Promise<void> {
  const past: string[] = [];
  for (let step = 0; step < 30 && day.faults.size === 0; step += 1) {
    const happening = happenings[Math.floor(day.some(0, happenings.length))];
    await happening?.(day);
    past.push(String(happening));
    await day.wait(day.random() < 0.5 ? day.some(0, 3) : day.some(3, 60));
  }
  if (day.faults.size === 0) await day.expectServerToKnow();
  if (day.faults.size > 0) day.faults.add(`after ${past.slice(-5).join(', ')}`);
}

/** Lives through a situation several times, and lists the runs that had a fault. */
async function faultsOf(live: Situation, name: 'android' | 'ios', times: number) {
  const faults: string[] = [];
  for (let seed = 1; seed <= times; seed += 1) {
    const day = new ListeningDay(name, seed);
    await live(day);
    if (day.faults.size > 0) faults.push(`run ${seed}: ${[...day.faults].join('; ')}`);
    await day.end();
  }
  return faults;
}

describe.each(['android', 'ios'] as const)('on %s', (name) => {
  test.each(Object.entries(situations))('%s', async (_, live) => {
    expect(await faultsOf(live, name, runs)).toEqual([]);
  });

  test('anything happens', async () => {
    expect(await faultsOf(liveAtRandom, name, 5 * runs)).toEqual([]);
  });
});
