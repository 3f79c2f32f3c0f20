import {
  bridge,
  heardFiles,
  hosts,
  installNativeAudio,
  isAwake,
  lockScreen,
  setOnline,
  system,
} from '@/testing/nativeAudio';
import { audio } from '.';
import type { RemoteEvent } from './types';

const addressOf = (id: number) => `https://audio.example/${id}.mp3`;
const track = { address: addressOf(1), title: 'One', userAgent: 'Sonavera' };
const next = { ...track, address: addressOf(2), title: 'Two' };

const events: string[] = [];
audio.on('state', (state) => events.push(state));
audio.on('end', () => events.push('end'));
audio.on('error', (reason) => events.push(`error: ${reason}`));
const remotes: RemoteEvent[] = ['remote-play', 'remote-pause', 'remote-seek', 'remote-stop'];
for (const name of remotes) audio.onRemote(name, () => events.push(name));

/** The addresses that the app itself has asked for, and how the hosts answer. */
const requests: string[] = [];
let answer: (address: string) => Promise<{ ok: boolean; url: string }>;
globalThis.fetch = (async (address: string, { headers = {} }: RequestInit = {}) => {
  requests.push(`${address} ${Object.keys(headers)}`);
  if (!hosts.isOnline) throw new Error('No connection');
  return answer(address);
}) as never;

beforeEach(() => {
  requests.length = 0;
  answer = async (address) => ({ ok: true, url: address });
});

/** The events since the last call. */
const newEvents = () => events.splice(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

async function playFrom(position: number): Promise<void> {
  audio.load(track);
  audio.seek(position);
  audio.play();
  await wait(2);
  newEvents();
}

afterEach(() => {
  setOnline(true);
  audio.setSpeed(1);
  audio.destroy();
  jest.useRealTimers();
});

describe.each(['android', 'ios'] as const)('on %s', (name) => {
  beforeEach(() => {
    jest.useFakeTimers();
    installNativeAudio(name);
    newEvents();
  });

  test('a track begins where it was sought while it loaded, at the chosen speed', async () => {
    audio.load(track);
    audio.setSpeed(1.5);
    audio.seek(90);
    audio.play();
    await wait(0.2);
    expect([audio.state(), audio.progress().position, heardFiles()]).toEqual([
      'connecting',
      90,
      [],
    ]);
    await wait(1);
    expect(heardFiles()).toMatchObject([
      { address: addressOf(1), speed: 1.5, headers: { 'User-Agent': 'Sonavera' } },
    ]);
    expect(audio.progress().duration).toBe(1800);
    expect(Math.floor(audio.progress().position)).toBe(90);
    expect(lockScreen()).toMatchObject({ title: 'One', isLive: false });
  });

  test('what a replaced track still reports changes nothing', async () => {
    await playFrom(1796);
    bridge.delay = 600;
    while (heardFiles().length > 0) await wait(0.1);
    newEvents();
    audio.load(track);
    audio.load(next);
    audio.seek(600);
    audio.play();
    await wait(3);
    expect(newEvents()).toEqual(['connecting', 'buffering', 'playing']);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
    expect(Math.floor(audio.progress().position / 10)).toBe(60);
  });

  test('it tells of the lock screen’s buttons, but not of the app’s own commands', async () => {
    await playFrom(100);
    audio.pause();
    await wait(1);
    audio.seek(400);
    await wait(1);
    audio.play();
    await wait(1);
    expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual([]);

    system.press('pause');
    await wait(1);
    system.dragTo(200);
    await wait(1);
    expect([audio.state(), audio.progress().position]).toEqual(['paused', 200]);
    system.press('forward');
    await wait(1);
    expect(audio.progress().position).toBe(215);
    system.press('back');
    await wait(1);
    expect(audio.progress().position).toBe(200);
    system.press('play');
    await wait(1);
    expect(audio.state()).toBe('playing');
    expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual([
      'remote-seek',
      'remote-seek',
      'remote-seek',
      'remote-play',
    ]);
  });

  test('a track ends once, and play starts it again', async () => {
    await playFrom(1797);
    await wait(5);
    expect(newEvents().filter((event) => event === 'end')).toEqual(['end']);
    expect([audio.state(), audio.progress().position]).toEqual(['paused', 1800]);
    audio.play();
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: addressOf(1) }]);
    expect(Math.floor(audio.progress().position)).toBe(1);
  });

  test.each([
    ['on the web', addressOf(1)],
    ['on the phone', 'file:///kept.mp3'],
  ])('a track that is missing %s says why, and the next one plays', async (_, address) => {
    hosts.missing.add(address);
    audio.load({ ...track, address });
    audio.play();
    await wait(2);
    expect(newEvents().slice(0, 3)).toEqual(['connecting', 'stopped', 'error: Source error']);
    audio.load(next);
    audio.play();
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
  });

  test('the lock screen can’t bring a stopped track back', async () => {
    await playFrom(100);
    audio.stop();
    system.press('play');
    await wait(1);
    expect([audio.state(), heardFiles()]).toEqual(['stopped', []]);
  });
});

test.each([
  ['android', 30, 39],
  ['ios', 12, 12],
] as const)(
  'a locked phone stays awake until the next episode sounds: %s',
  async (name, asks, loads) => {
    jest.useFakeTimers();
    installNativeAudio(name);
    await playFrom(1797);
    system.setLocked(true);
    await wait(3 + asks);
    expect([heardFiles(), isAwake()]).toEqual([[], true]);
    hosts.loadingTime = loads * 1000;
    audio.load(next);
    audio.play();
    await wait(loads);
    expect([heardFiles(), isAwake()]).toEqual([[], true]);
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
  },
);

test('a file that doesn’t tell its length ends on an iPhone where it has played', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  hosts.withoutLength.add(addressOf(1));
  await playFrom(1797);
  await wait(5);
  expect(newEvents()).toEqual(['paused', 'end']);
  expect(audio.progress()).toMatchObject({ position: 1800, duration: 1800 });
  audio.play();
  await wait(2);
  expect(Math.floor(audio.progress().position)).toBe(1);
});

test.each([
  [100, 85],
  [10, 0],
])('“previous” in a car at %i s leads to %i s', async (from, to) => {
  jest.useFakeTimers();
  installNativeAudio('android');
  await playFrom(from);
  system.press('previous');
  await wait(1);
  expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual(['remote-seek']);
  const [file] = heardFiles();
  expect(Math.round((file?.position ?? 0) / 5) * 5).toBe(to);
  expect(Math.round(audio.progress().position / 5) * 5).toBe(to);
});

test('a track that fails on an iPhone while it seeks to its start position says so', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  newEvents();
  audio.load(track);
  audio.seek(900);
  audio.play();
  await wait(0.43);
  hosts.missing.add(addressOf(1));
  setOnline(false);
  await wait(10);
  expect(newEvents()).toEqual(['connecting', 'stopped', 'error: Source error']);
});

describe('a stream on an iPhone', () => {
  beforeEach(async () => {
    jest.useFakeTimers();
    installNativeAudio('ios');
    await playFrom(100);
  });

  const place = () => Math.round((heardFiles()[0]?.position ?? 0) / 10) * 10;

  test('goes on at its place soon after a dead zone, with the app open', async () => {
    setOnline(false);
    await wait(300);
    expect([audio.state(), heardFiles()]).toEqual(['buffering', []]);
    setOnline(true);
    await wait(8);
    expect([audio.state(), place()]).toEqual(['playing', 160]);
  });

  test('waits on a locked phone for a press, after which it goes on', async () => {
    system.setLocked(true);
    setOnline(false);
    await wait(300);
    setOnline(true);
    await wait(3600);
    system.setLocked(false);
    await wait(5);
    expect([audio.state(), heardFiles()]).toEqual(['paused', []]);
    newEvents();
    system.press('play');
    await wait(2);
    // The player then loads the track again.
    expect(newEvents()).toContain('remote-play');
  });

  test('whose error comes late isn’t taken for one on which somebody has pressed play', async () => {
    hosts.applePatience = 45_000;
    system.setLocked(true);
    setOnline(false);
    await wait(300);
    system.setLocked(false);
    await wait(5);
    expect(newEvents()).not.toContain('remote-play');
  });

  test('that loads for too long on a locked phone doesn’t begin once the app runs again', async () => {
    hosts.loadingTime = 45_000;
    audio.load(next);
    audio.play();
    system.setLocked(true);
    await wait(1200);
    system.setLocked(false);
    await wait(60);
    expect([audio.state(), heardFiles()]).toEqual(['paused', []]);
  });

  test('that was waiting when iOS suspended the app doesn’t begin once that runs again', async () => {
    hosts.appleSilence = 5000;
    system.setLocked(true);
    setOnline(false);
    while (heardFiles().length > 0) await wait(1);
    await wait(10);
    setOnline(true);
    await wait(1200);
    system.setLocked(false);
    await wait(60);
    expect([audio.state(), heardFiles()]).toEqual(['paused', []]);
  });

  test.each([
    ['on a locked phone', true],
    ['with the app open', false],
  ])('goes on after several short gaps %s', async (_, isLocked) => {
    system.setLocked(isLocked);
    for (let gap = 0; gap < 3; gap += 1) {
      setOnline(false);
      await wait(2);
      setOnline(true);
      await wait(70);
    }
    expect(audio.state()).toBe('playing');
  });

  test.each([
    ['waits for data', Number.POSITIVE_INFINITY],
    ['ends with an error', 1000],
  ])('that %s goes on if the next gap comes while its rest is loaded', async (_, patience) => {
    Object.assign(hosts, { loadingTime: 5000, applePatience: patience });
    setOnline(false);
    await wait(65);
    setOnline(true);
    await wait(4);
    setOnline(false);
    await wait(5);
    setOnline(true);
    await wait(20);
    expect(audio.state()).toBe('playing');
  });

  test('still has time if the phone is locked while it waits', async () => {
    setOnline(false);
    await wait(100);
    system.setLocked(true);
    await wait(3);
    expect(audio.state()).toBe('buffering');
  });

  test('isn’t loaded again and again if it is just slow', async () => {
    hosts.loadingTime = 300_000;
    audio.seek(900);
    await wait(280);
    expect(requests.length).toBeLessThan(6);
  });

  test('goes on after a dead zone that has ended it with an error', async () => {
    hosts.applePatience = 1000;
    setOnline(false);
    await wait(120);
    expect([audio.state(), heardFiles()]).toEqual(['connecting', []]);
    setOnline(true);
    await wait(8);
    expect([audio.state(), place()]).toEqual(['playing', 160]);
    expect(newEvents().filter((event) => event.startsWith('error'))).toEqual([]);
  });

  test('goes on if its host needs long for its first answer', async () => {
    answer = (url) =>
      new Promise((resolve) => {
        setTimeout(() => resolve({ ok: true, url }), 6000);
      });
    setOnline(false);
    await wait(120);
    setOnline(true);
    await wait(60);
    expect([audio.state(), place()]).toEqual(['playing', 200]);
  });

  test('that is to stay paused finds its place after a gap too', async () => {
    audio.load(next);
    audio.seek(100);
    await wait(0.6);
    setOnline(false);
    await wait(2);
    setOnline(true);
    await wait(20);
    expect([audio.state(), heardFiles()]).toEqual(['paused', []]);
  });

  test('that breaks off hasn’t ended', async () => {
    system.breakStreams();
    await wait(5);
    expect([newEvents().includes('end'), audio.state(), place()]).toEqual([false, 'playing', 110]);
  });

  test('that breaks off in its first seconds hasn’t ended either', async () => {
    await playFrom(0);
    system.breakStreams();
    await wait(5);
    expect([newEvents().includes('end'), audio.state()]).toEqual([false, 'playing']);
  });

  test('that breaks off again some seconds later hasn’t ended either', async () => {
    system.breakStreams();
    await wait(6);
    system.breakStreams();
    await wait(5);
    expect([newEvents().includes('end'), audio.state()]).toEqual([false, 'playing']);
  });

  test('ends early if it does so twice at the same place', async () => {
    system.breakStreams();
    await wait(2);
    system.breakStreams();
    await wait(5);
    expect([newEvents().filter((event) => event === 'end'), audio.state()]).toEqual([
      ['end'],
      'paused',
    ]);
    expect(Math.round(audio.progress().position / 10) * 10).toBe(100);
  });
});

test('nobody has pressed play while an iPhone’s player is still being made', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  newEvents();
  const isSlow = () => new Promise<void>((resolve) => setTimeout(resolve, 3000));
  jest.spyOn(jest.requireMock('expo-audio'), 'setAudioModeAsync').mockImplementationOnce(isSlow);
  audio.load(track);
  await wait(6);
  expect(newEvents()).toEqual(['connecting', 'paused']);
});

test('the end of a download is believed at once', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  audio.load({ ...track, address: 'file:///kept.mp3' });
  audio.play();
  await wait(5);
  system.breakStreams();
  await wait(1);
  expect(newEvents()).toContain('end');
});

describe('a stream on Android', () => {
  const file = 'https://files.example/one-with-advertisements.mp3';

  beforeEach(() => {
    jest.useFakeTimers();
    installNativeAudio('android');
    answer = async () => ({ ok: true, url: file });
  });

  test('plays from the one file to which its address leads', async () => {
    await playFrom(100);
    expect(heardFiles()).toMatchObject([{ address: file }]);
    // With a range, podcasters wouldn't count this listener.
    expect(requests).toEqual([`${addressOf(1)} User-Agent`]);
  });

  test('whose host answers late doesn’t take the place of the next one', async () => {
    answer = async (url) => {
      if (url === track.address) await new Promise((resolve) => setTimeout(resolve, 1000));
      return { ok: true, url };
    };
    for (const pressed of [track, next]) {
      audio.load(pressed);
      audio.play();
      await wait(0.5);
    }
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: next.address }]);
  });

  test('begins anyway on a locked phone if its host doesn’t answer the look-up', async () => {
    await playFrom(1797);
    system.setLocked(true);
    await wait(5);
    answer = () => new Promise(() => {});
    audio.load(next);
    audio.play();
    await wait(6);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
  });

  test.each(['in the app', 'with a headset'])(
    'is looked up again after a long pause, when play is pressed %s',
    async (where) => {
      await playFrom(100);
      audio.pause();
      await wait(7200);
      answer = async () => ({ ok: true, url: addressOf(3) });
      if (where === 'in the app') audio.play();
      else system.press('play');
      await wait(3);
      expect(heardFiles()).toMatchObject([{ address: addressOf(3) }]);
      expect(Math.round(audio.progress().position / 10)).toBe(10);
    },
  );

  test('whose address has expired is loaded anew by play on the lock screen', async () => {
    answer = async () => ({ ok: true, url: `${file}?until=${Date.now() + 60_000}` });
    await playFrom(100);
    setOnline(false);
    await wait(80);
    setOnline(true);
    newEvents();
    system.press('play');
    await wait(2);
    // The player then loads the track again.
    expect(newEvents().at(-1)).toBe('remote-play');
  });

  test('can be stopped while the next one’s host is asked', async () => {
    await playFrom(100);
    answer = () => new Promise(() => {});
    audio.load(next);
    audio.play();
    await wait(1);
    newEvents();
    system.press('stop');
    await wait(1);
    expect(newEvents()).toEqual(['remote-stop']);
  });

  test('that fails while the app looks at it isn’t taken for a paused one', async () => {
    await playFrom(100);
    setOnline(false);
    bridge.delay = 900;
    await wait(80);
    expect(newEvents()).toContain('stopped');
  });
});

test('headphones that are gone silence only what doesn’t sound yet', async () => {
  jest.useFakeTimers();
  installNativeAudio('android');
  const stop = audio.on('headphonesGone', () => events.push('gone'));
  await playFrom(100);
  audio.pause();
  await wait(60);
  newEvents();
  // Somebody presses play before JavaScript learns of it.
  bridge.delay = 400;
  system.unplugHeadset();
  system.press('play');
  await wait(2);
  expect(newEvents()).toEqual(['playing', 'remote-play']);
  system.interrupt();
  await wait(2);
  system.unplugHeadset();
  await wait(2);
  expect(newEvents()).toEqual(['paused', 'gone']);
  stop();
});

test('what a headset starts gets its controls, once Android allows them', async () => {
  jest.useFakeTimers();
  installNativeAudio('android');
  await playFrom(100);
  audio.destroy();
  audio.load(track);
  await wait(2);
  expect(lockScreen()).toBe(null);
  system.setLocked(true);
  system.press('play');
  await wait(2);
  expect([audio.state(), lockScreen()]).toEqual(['playing', null]);
  system.setLocked(false);
  await wait(2);
  expect(lockScreen()).toMatchObject({ title: 'One', showsPause: true });
});

test('an iPhone asks ever less often for a missing cover, and keeps one that has loaded', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  hosts.missing.add('https://pictures.example/my%20cover.png');
  const artwork = 'https://pictures.example/my cover.png';
  audio.load({ ...track, artwork });
  audio.play();
  await wait(600);
  expect(lockScreen()).toMatchObject({ title: 'One', cover: undefined });
  expect(hosts.pictureRequests).toHaveLength(10);

  hosts.missing.clear();
  await wait(600);
  expect(lockScreen()).toMatchObject({ title: 'One', cover: '/cache/1' });

  // The next episode has been downloaded, but not its cover.
  system.setLocked(true);
  setOnline(false);
  audio.load({ ...next, address: '/documents/2.mp3', artwork });
  audio.play();
  await wait(2);
  expect(lockScreen()).toMatchObject({ title: 'Two', cover: '/cache/1' });
  expect(hosts.pictureRequests).toHaveLength(11);

  audio.load({ ...track, artwork: 'https://pictures.example/other.png' });
  await wait(2);
  audio.destroy();
  await wait(600);
  expect(hosts.pictureRequests).toHaveLength(13);
});
