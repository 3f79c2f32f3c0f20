import { parseDigits } from 'libphonenumber-js/min';
import type { KeyboardTypeOptions } from 'react-native';
import { isValidEmail, isValidUrl } from './validators';

const isOneWord = (text: string) => /^\S+$/.test(text);

const atoms = /[\w-]+(?:\.[\w-]+)*/.source;
const quoted = /"[\w\s-]+"/.source;
const domain = /(?:[\w-]+\.)*\w[\w-]{0,66}\.[a-z]{2,6}(?:\.[a-z]{2})?/.source;
const atDomain = new RegExp(`^(?:${quoted}(?:${atoms})?|${atoms})@${domain}$`);
const octet = /(?:25[0-5]|2[0-4]\d|1\d\d|\d\d?)/.source;
const atMachine = new RegExp(`@\\[?${octet}(?:\\.${octet}){3}\\]?$`);

interface Validation {
  isValidText: (text: string) => boolean;
  keyboard?: KeyboardTypeOptions;
  /** Whether the keyboard may auto-capitalise and auto-correct the text. */
  isProse?: boolean;
  /** Changes what was typed before it is validated. */
  amend?: (text: string) => string;
}

const link = {
  isValidText: (text: string) =>
    isValidUrl(text) && /^https?:/.test(text) === /^https?:/i.test(text),
};

/**
 * These rules must accept all that sign-up accepts, such as a two-word name or an email with a
 * plus.
 */
const validationTypes = {
  name: { isValidText: (text) => text.trim() !== '', keyboard: 'default', isProse: true },
  phoneNumber: {
    isValidText: isOneWord,
    keyboard: 'numeric',
    // Converts the digits of other scripts, such as Arabic.
    amend: (text) => text.replace(/[^ -~]/g, parseDigits),
  },
  username: { isValidText: isOneWord },
  generic: { isValidText: () => true, isProse: true },
  email: {
    isValidText: (text) => isValidEmail(text) || atDomain.test(text) || atMachine.test(text),
    keyboard: 'email-address',
  },
  website: { ...link, keyboard: 'default' },
  Patreon: link,
  Venmo: link,
  Paypal: link,
} satisfies Record<string, Validation>;

export type ValidationType = keyof typeof validationTypes;

const byName = new Map<string, Validation>(Object.entries(validationTypes));

/** An unknown type accepts any text. */
export const validationOf = (type: string): Validation =>
  byName.get(type) ?? { isValidText: () => true };
