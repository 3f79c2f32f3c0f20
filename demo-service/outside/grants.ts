/*
 * Keeps OAuth grants in the world under their tokens, so that a later request can find the one it
 * names.
 */
import { randomUUID } from 'node:crypto';
import type { Grant, World } from '../world/types.ts';

/** Issues and stores a new OAuth token. */
export function grant({ grants }: World, kind: Grant['kind'], returnAddress = ''): Grant {
  const given = {
    kind,
    token: randomUUID(),
    secret: randomUUID(),
    verifier: randomUUID(),
    returnAddress,
  };
  grants.set(given.token, given);
  return given;
}

/**
 * The kind must match too, so a request token can't pass as an access token.
 */
export function findGrant({ grants }: World, kind: Grant['kind'], token: string | null = '') {
  const found = grants.get(token ?? '');
  return found?.kind === kind ? found : undefined;
}
