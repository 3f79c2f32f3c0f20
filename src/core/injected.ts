/** What lower layers have to start in higher ones. */
interface Injected {
  /** Ends the sound for good and empties the player's slice. */
  closePlayer(): void;
  /** Opens the websocket when that is due. */
  establishWebSocketConnection(): void;
  /** Fetches the signed-in user's profile for the pages that show it. */
  loadOwnProfile(): void;
}

const functions: Injected = {
  closePlayer: () => {},
  establishWebSocketConnection: () => {},
  loadOwnProfile: () => {},
};

/** The functions as the higher layers gave them; until then they do nothing. */
export const injected: Readonly<Injected> = functions;

/** Called at start by whoever can do what `Injected` asks for. */
export function inject(given: Partial<Injected>): void {
  Object.assign(functions, given);
}
