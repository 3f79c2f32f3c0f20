/** The payment services in display order, each with the prefix of its account URLs. */
export const linkPrefixes = new Map([
  ['Patreon', 'https://www.patreon.com/'],
  ['Venmo', 'https://venmo.com/'],
  ['Paypal', 'https://www.paypal.com/paypalme/'],
]);
