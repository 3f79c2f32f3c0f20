/**
 * What an opened link carries. Read by the app: `custom_object` {`share_type`, `share_item_id`},
 * `share_type`, `link_type`, `~feature` and `+non_branch_link`.
 */
export type LinkParameters = Record<string, unknown>;

export type LinkReport = { error: string | null; params: LinkParameters };

export type Links = {
  /** Delivers the link that opened the app, then each later one, until the returned function is called. */
  watch(listener: (report: LinkReport) => void): () => void;
  canOpen(address: string): Promise<boolean>;
  /** Rejects when nothing on the device opens the address. */
  open(address: string): Promise<void>;
  /** Opens the app's own page in the system settings. */
  openSettings(): Promise<void>;
};
