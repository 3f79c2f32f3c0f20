// Mocks of the packages with native code, which Jest can't run. They simulate an idle phone:
// online, with no notifications, no contacts and no crash reporting.

jest.mock('@sentry/react-native', () => ({ withProfiler: (component: unknown) => component }));

jest.mock('@react-native-community/netinfo', () => ({
  configure: () => {},
  fetch: async () => ({ type: 'wifi', isConnected: true }),
  addEventListener: () => () => {},
}));

jest.mock('expo-contacts', () => ({
  ContactField: {},
  Contact: { getAllDetails: async () => [] },
  requestPermissionsAsync: async () => ({ granted: true }),
}));

jest.mock('expo-web-browser', () => ({ openAuthSessionAsync: async () => ({ type: 'cancel' }) }));

jest.mock('expo-notifications', () => {
  const subscribe = () => ({ remove: () => {} });
  return {
    AndroidImportance: {},
    setNotificationHandler: () => {},
    setNotificationChannelAsync: async () => null,
    setBadgeCountAsync: async () => true,
    dismissAllNotificationsAsync: async () => {},
    unregisterForNotificationsAsync: async () => {},
    getLastNotificationResponse: () => null,
    getPermissionsAsync: async () => ({ granted: false }),
    requestPermissionsAsync: async () => ({ granted: false }),
    getDevicePushTokenAsync: async () => ({ type: 'android', data: 'token' }),
    addNotificationReceivedListener: subscribe,
    addNotificationResponseReceivedListener: subscribe,
    addPushTokenListener: subscribe,
  };
});

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => ({
    addListener: () => {},
    replace: () => {},
    play: () => {},
    pause: () => {},
    seekTo: async () => {},
    setPlaybackRate: () => {},
    setActiveForLockScreen: () => {},
    updateLockScreenMetadata: () => {},
    clearLockScreenControls: () => {},
    remove: () => {},
    release: () => {},
  }),
}));

jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  initialWindowMetrics: {
    frame: { x: 0, y: 0, ...jest.requireActual('react-native').Dimensions.get('window') },
    insets: { top: 0, right: 0, bottom: 0, left: 0 },
  },
}));

jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);

jest.mock('react-native-gesture-handler', () => ({
  GestureHandlerRootView: require('react-native').View,
}));

// A row that can't be swiped. Its actions are always rendered.
jest.mock('react-native-gesture-handler/ReanimatedSwipeable', () => {
  const { createElement, useImperativeHandle } = require('react');
  return (props: { children: unknown; ref: unknown; renderRightActions: () => unknown }) => {
    useImperativeHandle(props.ref, () => ({ close: () => {}, openRight: () => {} }));
    return createElement('Swipeable', null, props.renderRightActions(), props.children);
  };
});

jest.mock('react-native-share', () => ({
  Social: {},
  isPackageInstalled: async () => ({ isInstalled: false }),
}));
