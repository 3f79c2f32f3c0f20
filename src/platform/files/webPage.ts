/** Bytes at the start of a file that tell whether it is a web page. */
export const tellingBytes = 512;

/** After a byte order mark, blanks, an XML declaration and comments, a tag that pages begin with. */
const pageStart =
  /^(?:\xEF\xBB\xBF)?(?:\s|<\?xml[^>]*>|<!--[^>]*>)*<(?:!doctype html|html|head|meta|title|script|body)\b/i;

/** A hotel's wifi answers every address with its sign-in page, and calls that success. */
export const isWebPage = (firstBytes: Uint8Array): boolean =>
  pageStart.test(String.fromCharCode(...firstBytes));
