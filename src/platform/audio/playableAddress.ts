import { files } from '../files';

/** The address under which the device finds a track or picture, kept or on the web. */
export async function playableAddress(address: string): Promise<string> {
  if (!address.startsWith('/')) return address;
  return (await files.addressOf(address)) ?? address;
}
