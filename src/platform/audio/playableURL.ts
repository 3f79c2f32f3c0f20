import { files } from '../files';

/** Resolves the path of a downloaded file to a URL that the player can load. URLs pass through. */
export async function playableURL(address: string): Promise<string> {
  if (!address.startsWith('/')) return address;
  return (await files.urlOf(address)) ?? address;
}
