import type { Clock } from './clock';
import { inert } from './inert';
import type { Network } from './network';
import { screenSize, type Views } from './views';

export type System = 'android' | 'ios';

type Answer = (value: unknown) => void;

/** A dialog of the system. */
export interface Alert {
  message: string;
  /** Presses the last button. */
  accept(): void;
  /** Closes the dialog together with Android's activity. */
  dismiss(): void;
}

/** What the modules need of the phone that they belong to. */
interface Surroundings {
  system: System;
  scriptURL: string;
  clock: Clock;
  network: Network;
  /** The link that launched the app. */
  link: string | null;
  dom: Views['dom'];
  /** Emits one of React Native's device events. */
  emit: (event: string, body?: unknown) => void;
  showAlert: (alert: Alert) => void;
}

const screen = { ...screenSize, scale: 2.625, fontScale: 1 };

/** Android gives its window's size in pixels, and React Native works out the points. */
const inPixels = {
  ...screen,
  width: screen.width * screen.scale,
  height: screen.height * screen.scale,
  densityDpi: 420,
};

const platforms = {
  android: { Version: 36, Release: '16', Model: 'Phone', Brand: 'maker', uiMode: 'normal' },
  ios: { osVersion: '26.0', systemName: 'iOS', interfaceIdiom: 'phone' },
};

const constants = (values: object) => inert({ getConstants: () => values });

/** The system's accessibility settings, all off. */
const accessibility = new Proxy(
  {},
  {
    get: () => (answer: unknown) => {
      if (typeof answer === 'function') answer(false);
    },
  },
);

/** React Native's own modules and those of the packages that use its module system. */
export function reactNativeModules({
  system,
  scriptURL,
  clock,
  network,
  link,
  dom,
  emit,
  showAlert,
}: Surroundings): Record<string, object> {
  const animations = inert({
    startAnimatingNode: (_: number, __: number, config: { toValue: number }, end: Answer) =>
      clock.start(() => end({ finished: true, value: config.toValue }), 300, {
        pausesInBackground: true,
      }),
    getValue: (_: number, answer: Answer) => answer(0),
    // Without this one, React Native calls the functions above on Android too.
    queueAndExecuteBatchedOperations: undefined,
  });
  const modules = {
    AppState: inert({
      getConstants: () => ({ initialAppState: 'active' }),
      getCurrentAppState: (answer: Answer) => answer({ app_state: 'active' }),
    }),
    Appearance: inert({ getColorScheme: () => 'light' }),
    BlobModule: constants({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs' }),
    DevSettings: inert({}),
    DeviceInfo: constants({
      Dimensions: {
        window: screen,
        screen,
        windowPhysicalPixels: inPixels,
        screenPhysicalPixels: inPixels,
      },
      isEdgeToEdge: true,
    }),
    ExceptionsManager: inert({}),
    FileReaderModule: inert({}),
    I18nManager: constants({ isRTL: false, localeIdentifier: 'en_US' }),
    ImageLoader: inert({}),
    KeyboardController: inert({ getConstants: () => ({ keyboardBorderRadius: 0 }) }),
    NativeDOMCxx: dom,
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: Answer) =>
        clock.start(() => run({ didTimeout: false, timeRemaining: () => 50 }), 1),
      cancelIdleCallback: clock.stop,
    },
    NativeMicrotasksCxx: { queueMicrotask },
    NativeReactNativeFeatureFlagsCxx: {},
    NativePerformanceCxx: inert({ now: clock.now, timeOrigin: () => 0 }),
    Networking: inert({}),
    PlatformConstants: constants({
      isTesting: false,
      reactNativeVersion: { major: 0, minor: 88, patch: 2, prerelease: null },
      ...platforms[system],
    }),
    ReanimatedModule: inert({}),
    RNCNetInfo: inert({ getCurrentState: async () => network.state }),
    RNCSafeAreaContext: constants({
      initialWindowMetrics: {
        insets: { top: 24, bottom: 48, left: 0, right: 0 },
        frame: { x: 0, y: 0, ...screenSize },
      },
    }),
    RNGestureHandlerModule: inert({}),
    RNShare: inert({
      getConstants: () => ({}),
      isPackageInstalled: async () => ({ isInstalled: false }),
    }),
    RNSModule: {},
    RNSVGRenderableModule: {},
    RNSVGSvgViewModule: {},
    SourceCode: constants({ scriptURL }),
    StatusBarManager: inert({
      getConstants: () => ({ HEIGHT: 24 }),
      getHeight: (answer: Answer) => answer({ height: 24 }),
    }),
    WebSocketModule: inert({
      connect: (address: string, _: unknown, __: unknown, id: number) =>
        network.connect(id, address, emit),
      send: (frame: string, id: number) => network.write(id, frame),
      close: (_: number, __: string, id: number) => network.close(id),
    }),
    WorkletsModule: inert({}),
  };
  return {
    ...modules,
    ...(system === 'android'
      ? { ...androidModules(showAlert), NativeAnimatedModule: animations }
      : { ...iosModules(showAlert, link), NativeAnimatedTurboModule: animations }),
  };
}

type ShowAlert = Surroundings['showAlert'];

const androidModules = (showAlert: ShowAlert) => ({
  AccessibilityInfo: accessibility,
  DeviceEventManager: inert({}),
  DialogManagerAndroid: {
    getConstants: () => ({
      buttonClicked: 'buttonClicked',
      dismissed: 'dismissed',
      buttonPositive: -1,
    }),
    showAlert: (
      { message }: Alert,
      _: unknown,
      answer: (action: string, button?: number) => void,
    ) =>
      showAlert({
        message,
        accept: () => answer('buttonClicked', -1),
        dismiss: () => answer('dismissed'),
      }),
  },
  HeadlessJsTaskSupport: inert({}),
  IntentAndroid: inert({ getInitialURL: async () => null }),
  // The user denies every permission.
  PermissionsAndroid: inert({
    requestMultiplePermissions: async (names: string[]) =>
      Object.fromEntries(names.map((name) => [name, 'denied'])),
  }),
  SoundManager: inert({}),
});

const iosModules = (showAlert: ShowAlert, link: string | null) => ({
  AccessibilityManager: accessibility,
  AlertManager: {
    alertWithArgs: (
      { message, buttons }: { message: string; buttons: object[] },
      answer: (button: number) => void,
    ) => showAlert({ message, accept: () => answer(buttons.length - 1), dismiss: () => {} }),
  },
  KeyboardObserver: inert({}),
  LinkingManager: inert({ getInitialURL: async () => link }),
});
