import type { AudioTrack } from './types';
import { wait } from './wakeLock';

/** In milliseconds. */
const timeout = 4000;

/**
 * Where a stream's address leads after its redirects. Undefined if the host doesn't answer soon.
 * Podcasters count their listeners by such requests, so this one asks for the whole file, as a player
 * does, and ends after the headers.
 */
export async function finalURL({ address, userAgent }: AudioTrack): Promise<string | undefined> {
  const controller = new AbortController();
  const request = fetch(address, {
    headers: userAgent ? { 'User-Agent': userAgent } : undefined,
    signal: controller.signal,
  });
  const answer = request.then(
    ({ ok, url }) => (ok && url ? url : address),
    () => undefined,
  );
  const result = await Promise.race([answer, wait(timeout)]);
  controller.abort();
  return result ?? undefined;
}
