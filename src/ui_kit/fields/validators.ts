import { isValidPhoneNumber as isCompleteNumber } from 'libphonenumber-js/min';

export { isValidEmail } from '@/core/text/plainText';

/** The longest that a profile takes. Whoever has such an address must be able to sign in with it. */
export const longestEmail = 120;

const label = /[a-z\d]+(?:-+[a-z\d]+)*/.source;
const host = `(?:${label}\\.)+[a-z]{2,}|\\d{1,3}(?:\\.\\d{1,3}){3}`;
const rest = /(?::\d+)?(?:\/[a-z\d%_.~+-]*)*(?:\?[a-z\d;&%_.~+=-]*)?(?:#[a-z\d_-]*)?/.source;
const webAddress = new RegExp(`^(?:https?://)?(?:${host})${rest}$`, 'i');

/** With or without "http://" before it. */
export const isValidUrl = (text: string): boolean => webAddress.test(text);

/** No number of any country is shorter, its calling code included. */
const leastDigits = 4;

/** Calling code and digits, without a plus sign. Only numbers of the United States have to be complete. */
export const isValidPhoneNumber = (number: string, countryID: string): boolean =>
  countryID === 'US' ? isCompleteNumber(number, countryID) : number.length >= leastDigits;

/** Whether the password will do, and what is wrong with it otherwise. */
export function isValidPassword(text: string): [isValid: boolean, message: string] {
  if (text.includes(' ')) return [false, 'The password can not contain spaces'];
  if (text.length < 6) return [false, 'The password must contain at least 6 characters'];
  return [true, ''];
}
