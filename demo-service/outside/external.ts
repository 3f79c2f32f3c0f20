import type { World } from '../world/types.ts';

/** A request to an external service that the demo service simulates. */
export type ExternalRequest = {
  world: World;
  method: string;
  /** The full URL, without its query. */
  address: string;
  query: URLSearchParams;
  authorization: string;
};

export type Response = { status: number; headers: Record<string, string>; text: string };

/** Handlers keyed by method and path, such as "GET /address-book". */
export type ExternalRoutes = Record<string, (external: ExternalRequest) => Response>;

export const answer = (type: string, text: string, status = 200): Response => ({
  status,
  headers: { 'Content-Type': type, 'Cache-Control': 'no-store' },
  text,
});

export const json = (body: unknown, status?: number) =>
  answer('application/json', JSON.stringify(body), status);
