/** The content of the visible page, without the tab bar and the mini player. */
export interface PageContent {
  texts: string[];
  /** The accessibility labels of the page's spinners and placeholders. */
  placeholders: string[];
}

/** The problems of a page that has had time to load; empty if there are none. */
export function faultsOf({ texts, placeholders }: PageContent, { mayFail = false } = {}): string[] {
  return [
    ...(texts.length === 0 ? ['The page is empty.'] : []),
    ...(placeholders.length > 0 ? [`Placeholders don't end: ${[...new Set(placeholders)]}`] : []),
    ...(!mayFail && texts.includes('Try again') ? [`Loading failed: ${texts.join(' ')}`] : []),
  ];
}

/** Whether a log line is about an error that the app caught and only logged. */
export const isCaughtError = (line: string) => /callback error|could not be applied/.test(line);

/** The first lines of a logged error; the rest of its stack is React internals. */
export const firstLinesOf = (complaint: string) => complaint.split('\n', 4).join('\n');

/** The test ids of components that many pages embed, which don't count as a page's content. */
export const sharedChromeIDs = ['home-tabs', 'mini-player'];

/**
 * Paths spared from the demo service's `holes`: a malformed response to these keeps the websocket from connecting, so
 * every page that needs it would only wait.
 */
export const spares = ['/downnload-user-data', '/check-user-access'];
