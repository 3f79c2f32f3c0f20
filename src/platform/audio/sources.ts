import { Platform } from 'react-native';
import { files } from '../files';
import { askHost } from './askHost';
import type { AudioTrack } from './types';

/** Milliseconds for which a stream's start waits for the host's first answer. */
const lookUpTimeout = 4000;

export const isStream = ({ address }: AudioTrack): boolean => address.startsWith('http');

/** Resolves the path of a downloaded picture to a URL that can be loaded. URLs pass through. */
export async function pictureURL(address: string): Promise<string> {
  if (!address.startsWith('/')) return address;
  return (await files.urlOf(address)) ?? address;
}

/**
 * The URL from which the native player loads a track. Android's asks for each part of a stream at the
 * address that it was given. Many hosts insert other advertisements each time, so it gets the address
 * of one file.
 */
export async function soundURL(track: AudioTrack): Promise<string> {
  const { address } = track;
  if (address.startsWith('/')) return (await files.soundURLOf(address)) ?? address;
  if (Platform.OS !== 'android' || !isStream(track)) return address;
  const answer = await askHost(track, lookUpTimeout);
  return answer?.ok ? answer.url : address;
}
