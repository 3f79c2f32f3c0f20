/** The services in the order that they are offered in, each with the start of an account's address. */
export const linkPrefixes = new Map([
  ['Patreon', 'https://www.patreon.com/'],
  ['Venmo', 'https://venmo.com/'],
  ['Paypal', 'https://www.paypal.com/paypalme/'],
]);
