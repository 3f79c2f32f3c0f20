import { notNull } from '@/core/records/emptiness';
import { isRecord } from '@/core/records/shapes';
import { getState } from '@/core/store';
import {
  cachedRecord,
  type EntityCacheKey,
  type EntityOf,
  entityCaches,
  putRecords,
} from './entityCaches';

/**
 * Writes records from the server into the caches. Each call updates one cache with one dispatch.
 */

/** Some fields of a record, as embedded in another record. */
type PartOf<Key extends EntityCacheKey> = Partial<EntityOf<Key>> & { id: number };

const isSame = (a: unknown, b: unknown) =>
  a === b || (typeof a === 'object' && JSON.stringify(a) === JSON.stringify(b));

/**
 * These nested fields are replaced, not merged: a key that the new value lacks has been removed.
 */
const replacedFields = new Set(['tagged_user_data', 'review_data', 'latest_comment']);

/**
 * Deep-merges the defined `fields` into `record`. Returns the same object when nothing changes, to
 * avoid re-renders.
 */
export function withFields<Entity extends object>(record: Entity, fields: Partial<Entity>): Entity {
  let merged = record;
  for (const name of Object.keys(fields) as (keyof Entity & string)[]) {
    const [known, given]: unknown[] = [record[name], fields[name]];
    const isPart =
      isRecord(known) && isRecord(given) && known.id === given.id && !replacedFields.has(name);
    const value = isPart ? withFields(known, given) : given;
    if (value === undefined || isSame(known, value)) continue;
    if (merged === record) merged = { ...record };
    merged[name] = value as Entity[typeof name];
  }
  return merged;
}

function receive<Key extends EntityCacheKey, Arrival extends { id: number }>(
  key: Key,
  arrivals: (Arrival | null | undefined)[],
  combine: (cached: EntityOf<Key> | undefined, arrival: Arrival) => EntityOf<Key> | undefined,
): void {
  const changed = new Map<number, EntityOf<Key>>();
  for (const arrival of arrivals.filter(notNull)) {
    const cached = changed.get(arrival.id) ?? cachedRecord(key, arrival.id);
    const record = combine(cached, arrival);
    if (record && record !== cached) changed.set(arrival.id, record);
  }
  putRecords(key, [...changed.values()]);
}

/** Caches complete records, from a response that was requested for them. */
export function receiveRecords<Key extends EntityCacheKey>(
  key: Key,
  records: EntityOf<Key>[],
): void {
  const { onArrival, isStamped } = entityCaches[key];
  const { apiConnectionCount } = getState();
  receive(key, records, (cached, whole) => {
    const record = isStamped ? { ...whole, apiConnectionCount } : whole;
    return cached && onArrival === 'merge' ? withFields(cached, record) : record;
  });
}

/** Merges partial records into the cache, and adds those that aren't cached yet. */
export function mergeRecords<Key extends EntityCacheKey>(
  key: Key,
  parts: (PartOf<Key> | null | undefined)[],
): void {
  receive(key, parts, (cached, part) =>
    cached ? withFields(cached, part as Partial<EntityOf<Key>>) : (part as EntityOf<Key>),
  );
}

/** Merges partial records into the cache, and ignores those that aren't cached. */
export function updateRecords<Key extends EntityCacheKey>(
  key: Key,
  parts: (PartOf<Key> | null | undefined)[],
): void {
  receive(
    key,
    parts,
    (cached, part) => cached && withFields(cached, part as Partial<EntityOf<Key>>),
  );
}
