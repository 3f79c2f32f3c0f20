import { writeLine, writeWarning } from '@/platform/console';

/** Logs a line, and the optional object below it as JSON. Never pass it a secret. */
export function printLog(text: string, object?: unknown): void {
  writeLine(text);
  if (object !== undefined) writeLine(JSON.stringify(object));
}

/** Logs a warning for developers; users never see it. */
export const showWarning = (text: string): void => writeWarning(text);
