import { mergeTables } from '../answers/call.ts';
import { addressBook } from './addressBook.ts';
import type { ExternalRequest, ExternalRoutes, Response } from './external.ts';
import { facebook } from './facebook.ts';
import { mediaLibrary } from './mediaLibrary.ts';
import { twitter } from './twitter.ts';

const routes = mergeTables<ExternalRoutes[string]>(addressBook, mediaLibrary, facebook, twitter);

/** Handles a request to one of the simulated external services; undefined for any other. */
export const answerOutside = (path: string, request: ExternalRequest): Response | undefined =>
  routes[`${request.method} ${path}`]?.(request);
