import type { Shape } from './shapes';
import { UnreadRecords } from './UnreadRecords';

interface Identified {
  id: number;
}

type Drawer<Item> = readonly Item[];
type Shelf<Item> = readonly (Drawer<Item> | undefined)[];

/**
 * The number of branches, and of buckets per branch: 50,000 records make about three per bucket.
 */
const width = 128;

const shelfOf = (id: number) => Math.abs(Math.trunc(id)) % width;
const drawerOf = (id: number) => Math.floor(Math.abs(Math.trunc(id)) / width) % width;

/**
 * An immutable map of records by id, built for tens of thousands of them. It is a two-level trie:
 * an update copies only the record's bucket and the path to it, so its cost doesn't grow with the
 * map.
 */
export class RecordMap<Item extends Identified> {
  readonly size: number;
  private readonly shelves: readonly (Shelf<Item> | undefined)[];
  /**
   * The records restored from storage. A record in the trie overrides a restored one with its id.
   */
  private readonly restored: UnreadRecords<Item> | undefined;

  private constructor(
    shelves: readonly (Shelf<Item> | undefined)[],
    size: number,
    restored?: UnreadRecords<Item>,
  ) {
    this.shelves = shelves;
    this.size = size;
    this.restored = restored;
  }

  static of<Item extends Identified>(records: Iterable<Item> = []): RecordMap<Item> {
    return new RecordMap<Item>([], 0).with(records);
  }

  /** A map of saved rows, each of which is validated when it is first read. */
  static restore<Item extends Identified>(rows: unknown[], shape: Shape<Item>): RecordMap<Item> {
    const restored = new UnreadRecords(rows, shape);
    return new RecordMap<Item>([], restored.size, restored);
  }

  get(id: number | null | undefined): Item | undefined {
    if (id === null || id === undefined) return undefined;
    const drawer = this.shelves[shelfOf(id)]?.[drawerOf(id)];
    return drawer?.find((record) => record.id === id) ?? this.restored?.get(id);
  }

  /** A copy with these records added, replacing any with the same ids. */
  with(records: Iterable<Item>): RecordMap<Item> {
    const shelves = [...this.shelves];
    const copies = new Map<number, (Drawer<Item> | undefined)[]>();
    let { size } = this;

    for (const record of records) {
      const shelf = shelfOf(record.id);
      const drawer = drawerOf(record.id);
      const drawers = copies.get(shelf) ?? [...(shelves[shelf] ?? [])];
      copies.set(shelf, drawers);
      shelves[shelf] = drawers;

      const before = drawers[drawer] ?? [];
      const others = before.filter(({ id }) => id !== record.id);
      if (others.length === before.length && !this.restored?.has(record.id)) size += 1;
      drawers[drawer] = [...others, record];
    }
    return copies.size > 0 ? new RecordMap(shelves, size, this.restored) : this;
  }

  /** A copy with only the records of these ids. */
  only(ids: number[]): RecordMap<Item> {
    return RecordMap.of(ids.flatMap((id) => this.get(id) ?? []));
  }

  without(ids: Iterable<number>): RecordMap<Item> {
    const gone = new Set(ids);
    return this.only([...this.ids()].filter((id) => !gone.has(id)));
  }

  /** Iterates the ids without parsing any restored record. */
  *ids(): Generator<number> {
    yield* this.restored?.ids() ?? [];
    for (const shelf of this.shelves) {
      for (const drawer of shelf ?? []) {
        for (const { id } of drawer ?? []) if (!this.restored?.has(id)) yield id;
      }
    }
  }

  *[Symbol.iterator](): Generator<Item> {
    for (const id of this.ids()) {
      const record = this.get(id);
      if (record) yield record;
    }
  }
}
