/** Signing in somewhere else, on a page of theirs that the app can't look into. */
export type WebSignIn = {
  /** Where that page leads in the end. A phone also takes another scheme that the app is known by. */
  returnAddress(scheme?: string): string;
  /**
   * Gives the whole address that the page has led back to, or "cancelled". Call it straight from the
   * press, also when the page's address is on its way: a browser opens no window later.
   */
  open(address: string | Promise<string>, returnAddress: string): Promise<string>;
  /** A text that nobody can guess. */
  nonce(): string;
};

export const cancelled = 'cancelled';
