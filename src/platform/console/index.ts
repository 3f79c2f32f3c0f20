/** The app writes to the console only through this module. */
export function writeLine(text: string): void {
  console.log(text);
}

export function writeWarning(text: string): void {
  console.warn(text);
}

export function writeError(text: string, failure?: unknown): void {
  if (failure === undefined) console.error(text);
  else console.error(text, failure);
}
