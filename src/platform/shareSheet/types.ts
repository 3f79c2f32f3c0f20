export type ShareSheet = {
  /**
   * Offers the text to other apps. Done also when the user shares nothing.
   * A browser that has no sheet copies the text instead.
   */
  share(text: string, onCopied: () => void): Promise<void>;
};
