/** What is seen of the page in front, without the tab bar and the player. */
export interface Sight {
  texts: string[];
  /** The names of its spinners and placeholders. */
  placeholders: string[];
}

/** What is wrong with a page that has had its time. */
export function faultsOf({ texts, placeholders }: Sight, { mayFail = false } = {}): string[] {
  return [
    ...(texts.length === 0 ? ['The page is empty.'] : []),
    ...(placeholders.length > 0 ? [`Placeholders don't end: ${[...new Set(placeholders)]}`] : []),
    ...(!mayFail && texts.includes('Try again') ? [`Loading failed: ${texts.join(' ')}`] : []),
  ];
}

/** What the app only logs, though it has caught an error. */
export const isCaughtError = (line: string) => /callback error|could not be applied/.test(line);

/** Of a complaint: the rest is the inside of React. */
export const beginningOf = (complaint: string) => complaint.split('\n', 4).join('\n');

/** The test ids of what many pages embed, and that makes none of them less empty. */
export const furniture = ['home-tabs', 'mini-player'];
