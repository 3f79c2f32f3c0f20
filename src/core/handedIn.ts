/** What lower layers have to start in higher ones. */
export interface HandedIn {
  /** Ends the sound for good and empties the player's slice. */
  closePlayer(): void;
}

const functions: HandedIn = {
  closePlayer: () => {},
};

/** The functions as the higher layers gave them; until then they do nothing. */
export const handedIn: Readonly<HandedIn> = functions;

/** Called at start by whoever can do what `HandedIn` asks for. */
export function handIn(given: Partial<HandedIn>): void {
  Object.assign(functions, given);
}
