import {
  isValidPhoneNumber as isCompleteNumber,
  isSupportedCountry,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';

export { isValidEmail } from '@/core/text/plainText';

/** The longest email that a profile accepts, so the sign-in field must allow it too. */
export const longestEmail = 120;

const label = /[a-z\d]+(?:-+[a-z\d]+)*/.source;
const host = `(?:${label}\\.)+[a-z]{2,}|\\d{1,3}(?:\\.\\d{1,3}){3}`;
const rest = /(?::\d+)?(?:\/[a-z\d%_.~+-]*)*(?:\?[a-z\d;&%_.~+=-]*)?(?:#[a-z\d_-]*)?/.source;
const webAddress = new RegExp(`^(?:https?://)?(?:${host})${rest}$`, 'i');

/** The scheme is optional. */
export const isValidUrl = (text: string): boolean => webAddress.test(text);

/** The shortest phone number of any country, including its calling code. */
const leastDigits = 4;

/** `number` includes the calling code, without a plus sign. Only US numbers are fully validated. */
export const isValidPhoneNumber = (number: string, countryID: string): boolean =>
  countryID === 'US' ? isCompleteNumber(number, countryID) : number.length >= leastDigits;

/**
 * The digits that follow the calling code in the international form. People often type the calling
 * code too, or a "0" that is only for calls within most countries.
 */
export const nationalNumber = (typed: string, countryID: string): string =>
  (isSupportedCountry(countryID) && parsePhoneNumberFromString(typed, countryID)?.nationalNumber) ||
  typed;

export function isValidPassword(text: string): [isValid: boolean, message: string] {
  if (text.includes(' ')) return [false, 'The password can not contain spaces'];
  if (text.length < 6) return [false, 'The password must contain at least 6 characters'];
  return [true, ''];
}
