export type SplashScreen = {
  /** Keeps the system's splash screen up until `hide`. */
  keep(): void;
  hide(): Promise<void>;
};
