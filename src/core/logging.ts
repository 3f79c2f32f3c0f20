import { writeLine, writeWarning } from '@/platform/console';

/** Writes a line to the console, and the object below it as JSON. Never hand it a secret. */
export function printLog(text: string, object?: unknown): void {
  writeLine(text);
  if (object !== undefined) writeLine(JSON.stringify(object));
}

/** A warning for developers. */
export const showWarning = (text: string): void => writeWarning(text);
