import { notNull } from '@/core/records';
import { isRecord } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { followNews } from '../followNews';
import {
  cachedRecord,
  type EntityCacheKey,
  type EntityOf,
  entityCaches,
  putRecords,
} from './entityCaches';

/** What the server sends reaches the caches here. Each call changes one cache and publishes it once. */

/** Fields of a record, as another one carries them. */
type PartOf<Key extends EntityCacheKey> = Partial<EntityOf<Key>> & { id: number };

const isSame = (a: unknown, b: unknown) =>
  a === b || (typeof a === 'object' && JSON.stringify(a) === JSON.stringify(b));

/** These say all there is: what they lack is gone. */
const wholes = new Set(['tagged_user_data', 'review_data', 'latest_comment']);

/**
 * Lays the fields that are given over the record, and so with the records inside it. Where nothing
 * changes, it stays the same object, so that nobody draws it again.
 */
export function withFields<Entity extends object>(record: Entity, fields: Partial<Entity>): Entity {
  let merged = record;
  for (const name of Object.keys(fields) as (keyof Entity & string)[]) {
    const [known, given]: unknown[] = [record[name], fields[name]];
    const isPart = isRecord(known) && isRecord(given) && known.id === given.id && !wholes.has(name);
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
  meet: (cached: EntityOf<Key> | undefined, arrival: Arrival) => EntityOf<Key> | undefined,
): void {
  const changed = new Map<number, EntityOf<Key>>();
  for (const arrival of arrivals.filter(notNull)) {
    const cached = changed.get(arrival.id) ?? cachedRecord(key, arrival.id);
    const record = meet(cached, arrival);
    if (record && record !== cached) changed.set(arrival.id, record);
  }
  putRecords(key, [...changed.values()]);
  if (key === 'userProfileDataCache') followNews.profilesArrived(arrivals.filter(notNull));
}

/** Whole records, from the answer that is about them. */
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

/** Parts of records, which become records of their own where there are none. */
export function mergeRecords<Key extends EntityCacheKey>(
  key: Key,
  parts: (PartOf<Key> | null | undefined)[],
): void {
  receive(key, parts, (cached, part) =>
    cached ? withFields(cached, part as Partial<EntityOf<Key>>) : (part as EntityOf<Key>),
  );
}

/** Parts of records, for those that are cached. */
export function refreshRecords<Key extends EntityCacheKey>(
  key: Key,
  parts: (PartOf<Key> | null | undefined)[],
): void {
  receive(
    key,
    parts,
    (cached, part) => cached && withFields(cached, part as Partial<EntityOf<Key>>),
  );
}
