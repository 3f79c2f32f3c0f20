import type { IncomingMessage, ServerResponse } from 'node:http';
import { gather } from '../answers/call.ts';
import type { World } from '../world/types.ts';
import { addressBook } from './addressBook.ts';
import { facebook } from './facebook.ts';
import { mediaLibrary } from './mediaLibrary.ts';
import { twitter } from './twitter.ts';
import type { Places } from './visit.ts';

const places = gather<Places[string]>(addressBook, mediaLibrary, facebook, twitter);

/** Answers in the place of somebody else; false when the request isn't for them. */
export function answerOutside(
  world: World,
  { method = 'GET', url = '/', headers }: IncomingMessage,
  response: ServerResponse,
): boolean {
  const [path, query] = url.split(/\?(.*)/s);
  const given = places[`${method} ${path}`]?.({
    world,
    method,
    address: `http://${headers.host}${path}`,
    query: new URLSearchParams(query),
    authorization: headers.authorization ?? '',
  });
  if (given) response.writeHead(given.status, given.headers).end(given.text);
  return given !== undefined;
}
