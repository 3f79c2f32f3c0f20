/** Functions of higher layers that lower layers need to call but may not import. */
interface Injected {
  /** Stops playback for good and clears the player's slice. */
  closePlayer(): void;
  /** Opens the websocket if a connection is needed. */
  establishWebSocketConnection(): void;
  /** Fetches the signed-in user's profile for the pages that show it. */
  loadOwnProfile(): void;
  /** Sends the changes of privacy that were pending when the app last quit. */
  resendProtections(): void;
}

const functions: Injected = {
  closePlayer: () => {},
  establishWebSocketConnection: () => {},
  loadOwnProfile: () => {},
  resendProtections: () => {},
};

/** The injected functions. Each is a no-op until `inject` provides it. */
export const injected: Readonly<Injected> = functions;

/** Called at startup by the layers that implement these functions. */
export function inject(given: Partial<Injected>): void {
  Object.assign(functions, given);
}
