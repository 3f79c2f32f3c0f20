import { Platform } from 'react-native';
import { files } from '../files';
import { wait } from './standby';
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

/**
 * Asks a stream's host whether it sends the file, and where the address leads. Resolves to undefined if
 * there is no answer within `timeout` milliseconds. Podcasters count their listeners by such requests,
 * so this one asks for the whole file, as a player does, and ends after the headers.
 */
export async function askHost(
  { address, userAgent }: Pick<AudioTrack, 'address' | 'userAgent'>,
  timeout: number,
): Promise<{ ok: boolean; url: string } | undefined> {
  const controller = new AbortController();
  const request = fetch(address, {
    headers: userAgent ? { 'User-Agent': userAgent } : undefined,
    signal: controller.signal,
  });
  const answer = request.then(
    ({ ok, url }) => ({ ok, url: url || address }),
    () => undefined,
  );
  const result = await Promise.race([answer, wait(timeout)]);
  controller.abort();
  return result ?? undefined;
}
