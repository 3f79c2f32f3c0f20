import type { Alerts } from '@/platform/alerts/types';
import type { Device } from '@/platform/device/types';
import type { Files } from '@/platform/files/types';
import type { Network, NetworkState } from '@/platform/network/types';
import type { Push, PushOptions } from '@/platform/push/types';
import type { ShareSheet } from '@/platform/shareSheet/types';

/**
 * A mock device: its settings, and a record of what the app did with it. Import this file on a
 * test's first line, so that the mocks are in place before the app's modules load.
 */
const mockPhone = {
  isOnline: true,
  system: 'android' as Device['system'],
  permitsAlerts: true,
  /** Whether each alert's first button is pressed automatically. */
  answersAlerts: true,
  alerts: [] as string[],
  log: [] as string[],
  shared: [] as string[],
  badges: [] as number[],
  deleted: [] as string[],
  push: null as PushOptions | null,
  /** Simulates a press on a notification. Null while nobody listens. */
  pressNotification: null as (() => void) | null,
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
    statusBarHeight: async () => 0,
  },
}));
jest.mock('@/platform/files', (): { files: Partial<Files> } => ({
  files: {
    documentsFolder: '/documents',
    currentPath: (saved) => saved,
    removeInterrupted: async () => {},
    removeFolder: async (path) => {
      mockPhone.deleted.push(path);
    },
    urlOf: async (path) => `file://${path}`,
    soundURLOf: async (path) => `file://${path}`,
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
    watchPresses: (listener) => {
      mockPhone.pressNotification = listener;
      return () => {
        mockPhone.pressNotification = null;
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
