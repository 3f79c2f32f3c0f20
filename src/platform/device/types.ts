export type Device = {
  system: 'ios' | 'android' | 'web';
  appVersion: string;
  /** In a browser, the origin that served the app, ending in "/". */
  servedFrom?: string;
  /** Whether Android's navigation bar overlaps the bottom of the window. */
  hasSoftKeys: boolean;
  statusBarHeight(): Promise<number>;
};
