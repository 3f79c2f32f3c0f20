/** What lower layers have to start in higher ones. */
interface HandedIn {
  /** Ends the sound for good and empties the player's slice. */
  closePlayer(): void;
  /** Opens the websocket when that is due. */
  establishWebSocketConnection(): void;
  /** Fetches the signed-in user's profile for the pages that show it. */
  loadOwnProfile(): void;
}

const functions: HandedIn = {
  closePlayer: () => {},
  establishWebSocketConnection: () => {},
  loadOwnProfile: () => {},
};

/** The functions as the higher layers gave them; until then they do nothing. */
export const handedIn: Readonly<HandedIn> = functions;

/** Called at start by whoever can do what `HandedIn` asks for. */
export function handIn(given: Partial<HandedIn>): void {
  Object.assign(functions, given);
}
