/** How many leading bytes `isWebPage` needs. */
export const sniffLength = 512;

/**
 * Matches an HTML page's first tag, after any byte order mark, whitespace, XML declaration or
 * comment.
 */
const pageStart =
  /^(?:\xEF\xBB\xBF)?(?:\s|<\?xml[^>]*>|<!--[^>]*>)*<(?:!doctype html|html|head|meta|title|script|body)\b/i;

/**
 * Detects a captive portal, such as a hotel's wifi, which serves its sign-in page with status 200.
 */
export const isWebPage = (firstBytes: Uint8Array): boolean =>
  pageStart.test(String.fromCharCode(...firstBytes));
