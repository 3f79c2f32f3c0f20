import { decodeHTML } from 'entities';
import { showWarning } from './logging';

/** A text without its markup, paragraphs apart by one line break, entities decoded. */
export function stripedHTML(text: string): string {
  const plain = text.includes('<')
    ? text
        .replace(/<[^>]+>/g, '')
        .trim()
        .replace(/\t/g, '')
        .replace(/\s*\n\s*\n/g, '\n')
    : text;
  return decodeHTML(plain);
}

const localPart = /[^<>()[\]\\.,;:\s@"]+(?:\.[^<>()[\]\\.,;:\s@"]+)*|".+"/.source;
const domain = /\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-zA-Z\d-]+\.)+[a-zA-Z]{2,}/.source;
const emailAddress = new RegExp(`^(?:${localPart})@(?:${domain})$`);

export function isValidateEmail(text: string): boolean {
  showWarning('isValidateEmail is deprecated');
  return emailAddress.test(text);
}
