import { File, Paths } from 'expo-file-system';
import { AppState, type AppStateStatus, Platform } from 'react-native';
import { files } from '.';

const mockExcluded: string[] = [];

jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireOptionalNativeModule: () => ({
    exclude: (folder: string) => mockExcluded.push(folder),
  }),
}));

const address = 'https://audio.example/one two.mp3';
const path = `${files.documentsFolder}/episodes/7.mp3`;

type Transfer = (part: File, report: (bytesWritten: number, totalBytes: number) => void) => unknown;

function transferBy(transfer: Transfer) {
  return jest.spyOn(File, 'createDownloadTask').mockImplementation((_, part, options) => {
    const report = (bytesWritten: number, totalBytes: number) =>
      options?.onProgress?.({ bytesWritten, totalBytes });
    return { downloadAsync: async () => transfer(part as File, report) } as never;
  });
}

const succeed: Transfer = (part, report) => {
  report(2, 4);
  part.writeSync('data');
  report(4, 4);
};

async function textAt(kept: string): Promise<string | null> {
  const found = await files.urlOf(kept);
  return found === null ? null : new File(found).text();
}

beforeEach(async () => files.removeFolder(`${files.documentsFolder}/episodes`));
afterEach(() => jest.restoreAllMocks());

test('keeps a download under its path, in a folder that no backup contains', async () => {
  const started = transferBy(succeed);
  const shares: number[] = [];
  await files.download(address, path, { onProgress: (share) => shares.push(share) });
  expect(started.mock.calls[0]?.[0]).toBe('https://audio.example/one%20two.mp3');
  expect(shares).toEqual([0.5, 1]);
  expect(await textAt(path)).toBe('data');
  expect(mockExcluded).toEqual(['file:///mock/document/episodes']);
});

const cancelling = new AbortController();

test.each<[string, Transfer, object]>([
  [
    'stops short',
    (part, report) => {
      report(2, 4);
      part.writeSync('da');
    },
    { kind: 'network' },
  ],
  [
    'is refused',
    () => {
      throw new Error('server returned HTTP 404');
    },
    { kind: 'http', status: 404 },
  ],
  [
    'finds no room',
    (part) => {
      part.writeSync('da');
      throw new Error('write failed: ENOSPC');
    },
    { kind: 'space' },
  ],
  [
    'brings a web page',
    (part) => part.writeSync('\uFEFF\n  <!DOCTYPE html><title>Sign in to our wifi</title>'),
    { kind: 'page' },
  ],
  [
    'is cancelled as it ends',
    (part, report) => {
      succeed(part, report);
      cancelling.abort();
    },
    { kind: 'cancelled' },
  ],
])('a transfer that %s leaves the kept file as it was', async (_, transfer, failure) => {
  transferBy(succeed);
  await files.download(address, path);
  const before = Paths.cache.list().length;
  transferBy(transfer);
  await expect(files.download(address, path, { signal: cancelling.signal })).rejects.toMatchObject(
    failure,
  );
  expect(await textAt(path)).toBe('data');
  expect(Paths.cache.list()).toHaveLength(before);
});

test('a transfer fails after a minute without a byte, however long it has taken', async () => {
  jest.useFakeTimers();
  let arrive = (_: number) => {};
  transferBy((_, report) => {
    arrive = (bytes) => report(bytes, -1);
    return new Promise(() => {});
  });
  const failed = jest.fn();
  files.download(address, path).catch(failed);
  for (const bytes of [1, 2, 3]) {
    await jest.advanceTimersByTimeAsync(50_000);
    arrive(bytes);
  }
  // iOS continues a download in the background without reporting it, while the app plays or is
  // suspended, and may take some time to report again.
  AppState.currentState = 'background';
  await jest.advanceTimersByTimeAsync(600_000);
  jest.setSystemTime(Date.now() + 3_600_000);
  AppState.currentState = 'active';
  await jest.advanceTimersByTimeAsync(180_000);
  arrive(4);
  await jest.advanceTimersByTimeAsync(59_000);
  expect(failed).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2000);
  expect(failed.mock.lastCall).toMatchObject([{ kind: 'network' }]);
  jest.useRealTimers();
});

describe('a download that is cut off in the background', () => {
  const listeners = new Set<(state: AppStateStatus) => void>();
  const changeState = (state: AppStateStatus) => {
    AppState.currentState = state;
    for (const listener of [...listeners]) listener(state);
  };
  let cutOff = () => {};
  const start = (signal?: AbortSignal) => {
    const started = transferBy(
      () =>
        new Promise((_, reject) => {
          cutOff = () => reject(new Error('Software caused connection abort'));
        }),
    );
    return { started, ended: files.download(address, path, { signal }) };
  };
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    });
    changeState('active');
  });

  test.each([
    ['before the app is back', () => [cutOff(), changeState('active')]],
    ['as the app comes back', () => [changeState('active'), cutOff()]],
  ])('%s starts again, and then tells of its end', async (_, comeBack) => {
    const { started, ended } = start();
    changeState('background');
    await settle();
    expect(started).toHaveBeenCalledTimes(1);
    comeBack();
    await settle();
    expect(started).toHaveBeenCalledTimes(2);
    cutOff();
    await expect(ended).rejects.toMatchObject({ kind: 'network' });
    expect(listeners.size).toBe(0);
  });

  test('can be cancelled before the app is back', async () => {
    const cancelling = new AbortController();
    const { started, ended } = start(cancelling.signal);
    changeState('background');
    cutOff();
    await settle();
    cancelling.abort();
    await expect(ended).rejects.toMatchObject({ kind: 'cancelled' });
    expect(started).toHaveBeenCalledTimes(1);
  });
});

test('a start deletes what the last run of the app left half downloaded, but no running download', async () => {
  const left = new File(Paths.cache, 'download-1766850000000-1');
  const picture = new File(Paths.cache, 'cover.png');
  for (const file of [left, picture]) file.write('da');
  let part: File | undefined;
  transferBy((file) => {
    part = file;
    file.write('da');
    return new Promise(() => {});
  });
  const cancelling = new AbortController();
  const ended = files.download(address, path, { signal: cancelling.signal });
  await files.removeInterrupted();
  expect([left.exists, picture.exists, part?.exists]).toEqual([false, true, true]);
  cancelling.abort();
  await expect(ended).rejects.toMatchObject({ kind: 'cancelled' });
});

test('finds and removes what is kept, and minds nothing missing', async () => {
  transferBy(succeed);
  await files.download(address, path);
  expect(await textAt(path)).toBe('data');
  await files.remove(path);
  await files.remove(path);
  expect(await files.urlOf(path)).toBeNull();
});

describe('a sound file on an iPhone', () => {
  beforeEach(() => {
    Platform.OS = 'ios';
  });
  afterEach(() => {
    Platform.OS = 'android';
  });

  const store = async (name: string, text: string) => {
    const path = `${files.documentsFolder}/episodes/${name}`;
    transferBy((part) => part.writeSync(Uint8Array.from(text, (letter) => letter.charCodeAt(0))));
    await files.download(address, path);
    return path;
  };

  test.each([
    ['7.mp3', 'ID3\x04 and sound', 'mp3'],
    ['7.mp3', '\xff\xfb\x90 sound', 'mp3'],
    ['7.mp3', '\xff\xf1\x50 sound', 'aac'],
    ['7.php', '\xff\xf3\x90 sound', 'mp3'],
    ['7.mp3', '\0\0\0\x1cftypM4A sound', 'm4a'],
    ['7.M4B', '\0\0\0\x1cftypM4B sound', 'M4B'],
    ['7.wma', 'something else', 'wma'],
  ])('%s that begins with %j is played as .%s', async (name, text, extension) => {
    const played = await files.soundURLOf(await store(name, text));
    expect(played?.split('.').at(-1)).toBe(extension);
    expect(new File(String(played)).size).toBe(text.length);
  });

  test.each([
    ['it', (path: string) => files.remove(path)],
    ['its folder', () => files.removeFolder(`${files.documentsFolder}/episodes`)],
  ])('has no copy left once %s is removed', async (_, remove) => {
    const path = await store('7.php', 'ID3\x04 and sound');
    const played = new File(String(await files.soundURLOf(path)));
    expect(played.exists).toBe(true);
    await remove(path);
    expect([played.exists, await files.soundURLOf(path)]).toEqual([false, null]);
  });
});
