/** OAuth sign-in on a third party's web page, which the app can't inspect. */
export type WebSignIn = {
  /** The redirect URL. On native, `scheme` may be any URL scheme that the app has registered. */
  returnAddress(scheme?: string): string;
  /**
   * Resolves to the full redirect URL, or to null if the user cancels. Call it synchronously from
   * the press handler, with a promise if the URL isn't known yet: browsers block popups opened
   * later.
   */
  open(address: string | Promise<string>, returnAddress: string): Promise<string | null>;
  /** An unguessable random string. */
  nonce(): string;
};
