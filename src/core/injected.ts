/** Functions of higher layers that lower layers need to call but may not import. */
interface Injected {
  /**
   * Stops playback for good and clears the player's slice. Resolves when the server has been told the
   * position.
   */
  closePlayer(): Promise<void>;
  /** Opens the websocket if a connection is needed. */
  establishWebSocketConnection(): void;
  /** Fetches the signed-in user's profile for the pages that show it. */
  loadOwnProfile(): void;
  /** Sends the changes of privacy that were pending when the app last quit. */
  resendProtections(): void;

  // What the websocket reports about follows.

  /** The server has accepted a follow or an unfollow. */
  onFollow(userIDs: number[], status: 'following' | 'pending' | 'not_following'): void;
  /** The server has accepted a block, which also ends the follow. */
  onBlock(userID: number): void;
  onUnblock(userID: number): void;
  /** The only signal that the server sends when someone accepts the user's follow request. */
  onFollowCounts(): void;
}

const noop = () => {};

const functions: Injected = {
  closePlayer: async () => {},
  establishWebSocketConnection: noop,
  loadOwnProfile: noop,
  resendProtections: noop,
  onFollow: noop,
  onBlock: noop,
  onUnblock: noop,
  onFollowCounts: noop,
};

/** The injected functions. Each is a no-op until `inject` provides it. */
export const injected: Readonly<Injected> = functions;

/** Called at startup by the layers that implement these functions. */
export function inject(given: Partial<Injected>): void {
  Object.assign(functions, given);
}
