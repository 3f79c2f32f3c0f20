/*
 * Streams an episode's audio, whole or just the part a Range header asks for. The size follows
 * from the episode's seconds, so the range and the headers are settled before any audio is sent.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { audioBytes, audioSize } from '../media/audio.ts';
import type { Episode } from '../world/types.ts';

/** Parses a Range header to its first and last byte; null if absent, undefined if unsatisfiable. */
function rangeOf(header: string | undefined, size: number): [number, number] | null | undefined {
  // A header of another form, such as one with several ranges, leaves both parts empty and counts
  // as absent.
  const [, first = '', last = ''] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!first && !last) return null;
  // With a size of 1000, "bytes=-7" gives 993 to 999, and "bytes=-2000" starts at 0 rather than
  // below it.
  const start = first ? Number(first) : Math.max(size - Number(last), 0);
  const end = first && last ? Math.min(Number(last), size - 1) : size - 1;
  return start <= end ? [start, end] : undefined;
}

export async function sendAudio(
  request: IncomingMessage,
  response: ServerResponse,
  episode: Episode,
) {
  const size = audioSize(episode.seconds);
  const range = rangeOf(request.headers.range, size);
  response.setHeader('Accept-Ranges', 'bytes');
  if (range === undefined) {
    response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
    return;
  }
  const [start, end] = range ?? [0, size - 1];
  // Both ends are inclusive, so bytes 0 to 1 have a length of 2.
  response.writeHead(range ? 206 : 200, {
    'Content-Type': 'audio/wav',
    'Content-Length': end + 1 - start,
    ...(range && { 'Content-Range': `bytes ${start}-${end}/${size}` }),
  });
  if (request.method === 'HEAD') response.end();
  // Ignores errors: a player that seeks or stops closes the connection mid-stream.
  else await pipeline(Readable.from(audioBytes(episode, start, end)), response).catch(() => {});
}
