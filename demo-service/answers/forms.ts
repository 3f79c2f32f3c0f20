/** Response shapes that many handlers share. */

import type { Fields, Message, OwnCall } from './call.ts';
import { idsOf, numberOf } from './call.ts';

export const done = { success: true };

/** A handler that runs a synchronous action and responds with `{ success: true }`. */
export const actionHandler = (act: (call: OwnCall) => void) => (call: OwnCall) => {
  act(call);
  return done;
};

/** The page that `limit` and `offset` select; all remaining items if there is no `limit`. */
export function pageOf<Item>(sent: Fields, items: Item[]): Item[] {
  const offset = Math.max(numberOf(sent, 'offset') || 0, 0);
  const limit = numberOf(sent, 'limit');
  return items.slice(offset, Number.isNaN(limit) ? undefined : offset + Math.max(limit, 0));
}

/** The first `result_count` items, and whether they are all. */
export function firstOf<Item>(sent: Fields, items: Item[]): { first: Item[]; last_page: boolean } {
  const count = numberOf(sent, 'result_count');
  const first = Number.isNaN(count) ? items : items.slice(0, Math.max(count, 0));
  return { first, last_page: first.length === items.length };
}

/** `firstOf` as a message, with the ids in the field `name`. */
export function firstIds(sent: Fields, name: string, ids: number[]): Message {
  const { first, last_page } = firstOf(sent, ids);
  return { [name]: first, last_page };
}

/** A handler that looks up `id_array` with `find`, and returns the records in the field `name`. */
export const recordsForIds =
  <Found>(
    name: string,
    find: (call: OwnCall, ids: number[]) => Found[],
    write: (call: OwnCall, found: Found) => unknown,
    message_id?: number,
  ) =>
  (call: OwnCall): Message => {
    const ids = idsOf(call, 'id_array');
    const records = find(call, ids).map((found) => write(call, found));
    return { ...(message_id && { message_id }), [name]: records, id_array: ids };
  };
