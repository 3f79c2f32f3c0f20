import { wait } from './standby';
import type { AudioTrack } from './types';

interface HostAnswer {
  /** Whether the host sends the file. */
  ok: boolean;
  /** Where the address leads after its redirects. */
  url: string;
}

/**
 * Asks a stream's host for the file. Resolves to undefined if there is no answer within `timeout`
 * milliseconds. Podcasters count their listeners by such requests, so this one asks for the whole file,
 * as a player does, and ends after the headers.
 */
export async function askHost(
  { address, userAgent }: Pick<AudioTrack, 'address' | 'userAgent'>,
  timeout: number,
): Promise<HostAnswer | undefined> {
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
