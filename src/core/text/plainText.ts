import { decodeHTML } from 'entities/decode';
import { showWarning } from '../logging';

/** Strips HTML tags, decodes entities, and collapses blank lines to one line break. */
export function stripedHTML(text: string): string {
  return decodeHTML(text.includes('<') ? withoutMarkup(text) : text);
}

function withoutMarkup(html: string): string {
  // No tag can end after the last ">", so the regex skips the rest.
  const end = html.lastIndexOf('>') + 1;
  const text = html.slice(0, end).replace(/<[^>]+>/g, '') + html.slice(end);
  return text
    .trim()
    .replace(/\t/g, '')
    .replace(/\s+/g, (gap) =>
      gap.split('\n').length > 2 ? gap.slice(gap.lastIndexOf('\n')) : gap,
    );
}

const localPart = /[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+"/.source;
const domain = /\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,}/.source;
const emailAddress = new RegExp(`^(?:${localPart})@(?:${domain})$`);

export const isValidEmail = (text: string): boolean => emailAddress.test(text);

// Not used by the app yet.

export function isValidateEmail(text: string): boolean {
  showWarning('isValidateEmail is deprecated: use isValidEmail');
  return isValidEmail(text);
}
