import type { Clock } from './clock';
import { inert } from './inert';
import type { Network, Response } from './network';
import type { SessionOptions, Suspension } from './suspension';

type Listener = (...values: unknown[]) => void;

class EventEmitter {
  private readonly listeners = new Map<string, Set<Listener>>();

  addListener(event: string, listener: Listener) {
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }
  emit(event: string, ...values: unknown[]) {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(...values);
  }
}

class SharedObject extends EventEmitter {
  release() {}
}

const nativeModule = (members: object = {}) =>
  inert(Object.assign(new SharedObject(), members), SharedObject);

/** The phone's storage, which outlives the app. */
export interface Storage {
  /** The text of each file, by its URL. */
  files: Map<string, string>;
  secrets: Map<string, string>;
  isFull: boolean;
}

interface Surroundings {
  clock: Clock;
  network: Network;
  suspension: Suspension;
  storage: Storage;
  /** The press on a notification that launched the app. */
  launch: object | null;
  /** Returns the link that opened the app, once: our own native module for Android. */
  takeLink: () => string | null;
}

/** What the script calls `expo`: Expo's native modules, and our own. */
export function expoModules(surroundings: Surroundings) {
  const { clock, network, suspension, storage, launch, takeLink } = surroundings;
  const { files, secrets } = storage;

  function write(path: string, text: string): void {
    if (storage.isFull) throw new Error('write failed: ENOSPC (No space left on device)');
    files.set(path, text);
  }

  class FileSystemPath extends SharedObject {
    uri: string;
    constructor(uri: string) {
      super();
      this.uri = uri;
    }
    validatePath() {}
  }

  class FileSystemFile extends FileSystemPath {
    get exists() {
      return files.has(this.uri);
    }
    get size() {
      return files.get(this.uri)?.length ?? 0;
    }
    async text() {
      return files.get(this.uri);
    }
    async write(text: string) {
      write(this.uri, text);
    }
    delete() {
      if (!files.delete(this.uri)) throw new Error(`No file ${this.uri}`);
    }
    open() {
      return { readBytesSync: () => new Uint8Array(4), close: () => {} };
    }
    async move(target: FileSystemFile) {
      if (target.exists) throw new Error(`There is a file ${target.uri}`);
      files.set(target.uri, files.get(this.uri) ?? '');
      files.delete(this.uri);
      this.uri = target.uri;
    }
  }

  class FileSystemDirectory extends FileSystemPath {
    exists = true;
    create() {}
    delete() {
      for (const { uri } of this.listAsRecords()) files.delete(uri);
    }
    listAsRecords() {
      const within = [...files.keys()].filter((url) => url.startsWith(this.uri));
      return within.map((uri) => ({ uri, isDirectory: false }));
    }
  }

  class FileSystemDownloadTask extends SharedObject {
    async start(address: string, { uri }: FileSystemFile, options: SessionOptions) {
      await suspension.download(() => network.download(address), options);
      write(uri, 'sound');
      return uri;
    }
    cancel() {}
  }

  class NativeResponse extends SharedObject {
    received: Response = { status: 0, headers: [], text: '' };
    get status() {
      return this.received.status;
    }
    get _rawHeaders() {
      return this.received.headers;
    }
    async text() {
      return this.received.text;
    }
  }

  class NativeRequest extends SharedObject {
    #response: NativeResponse;
    #ending = new AbortController();
    constructor(response: NativeResponse) {
      super();
      this.#response = response;
    }
    async start(address: string, sent: Parameters<Network['send']>[1], body: Uint8Array | null) {
      this.#response.received = await network.send(address, sent, body, this.#ending.signal);
    }
    cancel() {
      this.#ending.abort();
    }
  }

  class AudioPlayer extends SharedObject {
    currentStatus = {
      isLoaded: false,
      playing: false,
      timeControlStatus: 'paused',
      currentTime: 0,
      duration: 0,
    };
    #report(change: object) {
      const status = { ...Object.assign(this.currentStatus, change) };
      clock.start(() => this.emit('playbackStatusUpdate', status));
    }
    #updates = clock.start(
      () => {
        const { playing, currentTime } = this.currentStatus;
        if (playing) this.#report({ currentTime: currentTime + 0.5 });
      },
      500,
      { repeats: true },
    );
    override release() {
      clock.stop(this.#updates);
    }
    replace() {
      // Longer than any test plays: the player doesn't come to an end.
      this.#report({ isLoaded: true, currentTime: 0, duration: 36_000 });
    }
    play() {
      this.#report({ playing: true, timeControlStatus: 'playing' });
    }
    pause() {
      this.#report({ playing: false, timeControlStatus: 'paused' });
    }
    async seekTo(currentTime: number) {
      this.#report({ currentTime });
    }
    setPlaybackRate() {}
    setActiveForLockScreen() {}
    updateLockScreenMetadata() {}
    clearLockScreenControls() {}
    remove() {}
  }

  const permission = { granted: false, status: 'undetermined', canAskAgain: true };
  const notifications = nativeModule({ getLastNotificationResponse: () => launch });
  const modules: Record<string, object> = {
    ExpoApplication: nativeModule({ nativeApplicationVersion: '1.0.0' }),
    ExpoAsset: nativeModule({ downloadAsync: async (address: string) => address }),
    ExpoAudio: nativeModule({ AudioPlayer }),
    ExpoFetchModule: { NativeRequest, NativeResponse },
    ExpoFontLoader: nativeModule({ getLoadedFonts: () => [] }),
    ExpoImage: nativeModule({ getCachePathAsync: async () => null, prefetch: async () => true }),
    ExponentConstants: nativeModule(),
    ExpoNotificationPermissionsModule: nativeModule({
      getPermissionsAsync: async () => permission,
      requestPermissionsAsync: async () => permission,
    }),
    ExpoNotificationsEmitter: notifications,
    ExpoSecureStore: nativeModule({
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    }),
    FileSystem: nativeModule({
      FileSystemFile,
      FileSystemDirectory,
      FileSystemDownloadTask,
      documentDirectory: 'file:///data/files/',
      cacheDirectory: 'file:///data/cache/',
      availableDiskSpace: 1e10,
      info: (uri: string) => ({ exists: files.has(uri), isDirectory: false }),
    }),
    SonaveraOpenedLinks: { take: takeLink },
  };
  for (const name of [
    'ExpoBackgroundNotificationTasksModule',
    'ExpoBadgeModule',
    'ExpoClipboard',
    'ExpoContacts',
    'ExpoContactsNext',
    'ExpoImageManipulator',
    'ExponentImagePicker',
    'ExpoNotificationCategoriesModule',
    'ExpoNotificationChannelGroupManager',
    'ExpoNotificationChannelManager',
    'ExpoNotificationPresenter',
    'ExpoNotificationScheduler',
    'ExpoNotificationsHandlerModule',
    'ExpoPushTokenManager',
    'ExpoSplashScreen',
    'ExpoStoreReview',
    'ExpoWebBrowser',
    'NotificationsServerRegistrationModule',
  ]) {
    modules[name] = nativeModule();
  }

  const expo = {
    EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    NativeModule: SharedObject,
    modules,
    /** The only views of Expo's that the app renders are pictures. */
    getViewConfig: () => ({
      validAttributes: { source: true, onLoad: true, onError: true },
      directEventTypes: {
        topLoad: { registrationName: 'onLoad' },
        topError: { registrationName: 'onError' },
      },
    }),
  };
  return { expo, notifications };
}
