/** Podcast feeds contain URLs with spaces and the like, which native code rejects or encodes itself. */
export const toSafeURL = (address: string): string =>
  encodeURI(address.trim()).replace(/%25/g, '%');
