export type ShareSheet = {
  /** Offers the text to other apps. Done also when the user shares nothing. */
  share(text: string): Promise<void>;
};
