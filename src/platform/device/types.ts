export type Device = {
  system: 'ios' | 'android' | 'web';
  appVersion: string;
  /** Whether Android draws its navigation keys over the bottom of the window. */
  hasSoftKeys: boolean;
  statusBarHeight(): Promise<number>;
};
