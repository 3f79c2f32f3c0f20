export type Analytics = {
  start(keys: { androidKey: string; iosKey: string }): void;
  reportLocation(): void;
  setUserProperty(name: string, value: string): void;
  logEvent(name: string, params?: Record<string, unknown>): void;
  fetchRemoteConfig(): void;
};
