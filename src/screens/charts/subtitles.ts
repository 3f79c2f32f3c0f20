/** Truncates a string of `limit` or more characters to `limit`, including the trailing "...". */
export function shorten(text: string, limit: number): string {
  const characters = [...text];
  return characters.length < limit ? text : `${characters.slice(0, limit - 3).join('')}...`;
}

export const inMinutes = (seconds?: number) =>
  seconds === undefined ? undefined : `${Math.trunc(seconds / 60)} min`;
