export type ShareSheet = {
  /**
   * Opens the system's share sheet, and resolves even if the user cancels. A browser without one
   * copies the text instead and calls `onCopied`.
   */
  share(text: string, onCopied: () => void): Promise<void>;
};
