import type { Alerts } from '@/platform/alerts/types';
import type { Device } from '@/platform/device/types';
import type { Files } from '@/platform/files/types';
import type { Network, NetworkState } from '@/platform/network/types';
import type { Push, PushNotification, PushOptions } from '@/platform/push/types';
import type { ShareSheet } from '@/platform/shareSheet/types';

/**
 * A phone for tests: how it is, and what the app did with it. A test's first line imports this
 * file, so that the app's modules meet it in place of the device.
 */
const mockPhone = {
  isOnline: true,
  system: 'android' as Device['system'],
  permitsAlerts: true,
  /** Whether the user answers each alert at once, with its first button. */
  answersAlerts: true,
  alerts: [] as string[],
  log: [] as string[],
  shared: [] as string[],
  badges: [] as number[],
  deleted: [] as string[],
  push: null as PushOptions | null,
  /** The one whose press has started the app. */
  openingNotification: null as PushNotification | null,
  pushListener: null as ((notification: PushNotification) => void) | null,
  networkListeners: [] as ((state: NetworkState) => void)[],
};

export const phone = mockPhone;

const asNew = structuredClone(mockPhone);

export function resetPhone(): void {
  Object.assign(phone, structuredClone(asNew));
}

jest.mock('@/platform/alerts', (): { alerts: Alerts } => ({
  alerts: {
    show: ({ message, buttons }) => {
      mockPhone.alerts.push(message);
      if (mockPhone.answersAlerts) buttons[0]?.onPress?.();
    },
  },
}));
jest.mock('@/platform/console', () => {
  const write = (...texts: unknown[]) => mockPhone.log.push(texts.map(String).join(' '));
  return { writeLine: write, writeWarning: write, writeError: write };
});
jest.mock('@/platform/device', (): { device: Device } => ({
  device: {
    get system() {
      return mockPhone.system;
    },
    appVersion: '1.0.0',
    hasSoftKeys: false,
    statusBarHeight: async () => 0,
  },
}));
jest.mock('@/platform/files', (): { files: Partial<Files> } => ({
  files: {
    documentsFolder: '/documents',
    removeFolder: async (path) => {
      mockPhone.deleted.push(path);
    },
  },
}));
jest.mock('@/platform/network', (): { network: Network } => ({
  network: {
    current: async () => ({
      type: mockPhone.isOnline ? 'wifi' : 'none',
      isConnected: mockPhone.isOnline,
    }),
    watch: (listener) => {
      mockPhone.networkListeners.push(listener);
      return () => {};
    },
  },
}));
jest.mock('@/platform/push', (): { push: Push } => ({
  push: {
    configure: (options) => {
      mockPhone.push = options;
    },
    forget: () => {
      mockPhone.push = null;
    },
    permissions: async () => ({ alert: mockPhone.permitsAlerts }),
    setBadge: (count) => {
      mockPhone.badges.push(count);
    },
    openingNotification: async () => mockPhone.openingNotification,
    watch: (listener) => {
      mockPhone.pushListener = listener;
      return () => {
        mockPhone.pushListener = null;
      };
    },
  },
}));
jest.mock('@/platform/shareSheet', (): { shareSheet: ShareSheet } => ({
  shareSheet: {
    share: async (text) => {
      mockPhone.shared.push(text);
    },
  },
}));
