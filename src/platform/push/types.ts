/** Empty where there is no push; a phone that gets no token reports nothing. */
export type PushRegistration = { token: string };

/** On Android the fields of the payload stand at the top level, on iOS in `data`. */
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
  /** Asks for the permissions and registers the device. A later call takes the place of the one before. */
  configure(options: PushOptions): void;
  permissions(): Promise<{ alert: boolean }>;
  setBadge(count: number): void;
  /** Takes away the notifications that have come, and gives up the token that more would come to. */
  forget(): void;
  /** The notification whose press opened the app. */
  openingNotification(): Promise<PushNotification | null>;
  /** Reports each notification, configured or not, until the returned function is called. */
  watch(listener: (notification: PushNotification) => void): () => void;
};
