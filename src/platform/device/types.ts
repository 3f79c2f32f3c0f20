export type Device = {
  system: 'ios' | 'android' | 'web';
  appVersion: string;
  /** In a browser, the origin that served the app, ending in "/". */
  servedFrom?: string;
  statusBarHeight(): Promise<number>;
};
