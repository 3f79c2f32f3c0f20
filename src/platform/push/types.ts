/** The token is empty on the web. On a phone that gets no token, `onRegister` is never called. */
export type PushRegistration = { token: string };

/** The payload's fields are at the top level on Android, and in `data` on iOS. */
export type PushNotification = {
  /** Whether the app was in the foreground when the notification came. */
  foreground: boolean;
  data?: Record<string, unknown>;
  [field: string]: unknown;
};

export type PushOptions = {
  senderId: string;
  permissions: { alert: boolean; badge: boolean; sound: boolean };
  onRegister(registration: PushRegistration): void;
  onNotification(notification: PushNotification): void;
};

export type Push = {
  /** Requests the permissions and registers the device. A later call replaces the earlier one. */
  configure(options: PushOptions): void;
  permissions(): Promise<{ alert: boolean }>;
  setBadge(count: number): void;
  /** Dismisses all delivered notifications and unregisters the device's token. */
  forget(): void;
  /**
   * Calls the listener for each pressed notification, with or without `configure`, and at once for
   * one that was pressed while nobody listened. Returns the unsubscribe function.
   */
  watchPresses(listener: () => void): () => void;
};
