/**
 * A deep link's parameters. The app reads `custom_object` {`share_type`, `share_item_id`},
 * `share_type`, `link_type`, `~feature` and `+non_branch_link`.
 */
export type LinkParameters = Record<string, unknown>;

export type LinkReport = { error: string | null; params: LinkParameters };

export type Links = {
  /**
   * Delivers the link that launched the app, then each later link, until the app exits. Call it
   * only once: each link is delivered once.
   */
  watch(listener: (report: LinkReport) => void): void;
  canOpen(address: string): Promise<boolean>;
  /** Rejects if no app on the device can open the URL. */
  open(address: string): Promise<void>;
  /** Opens the app's own page in the system settings. */
  openSettings(): Promise<void>;
};
