import { gather } from '../answers/call.ts';
import { addressBook } from './addressBook.ts';
import { facebook } from './facebook.ts';
import { mediaLibrary } from './mediaLibrary.ts';
import { twitter } from './twitter.ts';
import type { Places, Response, Visit } from './visit.ts';

const places = gather<Places[string]>(addressBook, mediaLibrary, facebook, twitter);

/** Handles a request to one of the simulated external services; undefined for any other. */
export const answerOutside = (path: string, visit: Visit): Response | undefined =>
  places[`${visit.method} ${path}`]?.(visit);
