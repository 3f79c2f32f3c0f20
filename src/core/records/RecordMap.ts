interface Identified {
  id: number;
}

type Drawer<Item> = readonly Item[];
type Shelf<Item> = readonly (Drawer<Item> | undefined)[];

/** Shelves, and drawers on each: of 50,000 records, three lie in a drawer. */
const width = 128;

const shelfOf = (id: number) => Math.abs(Math.trunc(id)) % width;
const drawerOf = (id: number) => Math.floor(Math.abs(Math.trunc(id)) / width) % width;

/**
 * Records by id, for tens of thousands of them. It never changes in place: a change gives a new map
 * and copies only the drawer that holds the record and the way to it, so it costs the same however
 * many others there are.
 */
export class RecordMap<Item extends Identified> {
  readonly size: number;
  private readonly shelves: readonly (Shelf<Item> | undefined)[];

  private constructor(shelves: readonly (Shelf<Item> | undefined)[], size: number) {
    this.shelves = shelves;
    this.size = size;
  }

  static of<Item extends Identified>(records: Iterable<Item> = []): RecordMap<Item> {
    return new RecordMap<Item>([], 0).with(records);
  }

  get(id: number | null | undefined): Item | undefined {
    if (id === null || id === undefined) return undefined;
    return this.shelves[shelfOf(id)]?.[drawerOf(id)]?.find((record) => record.id === id);
  }

  /** With these records, each in the place of the one that had its id. */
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
      size += others.length + 1 - before.length;
      drawers[drawer] = [...others, record];
    }
    return copies.size > 0 ? new RecordMap(shelves, size) : this;
  }

  without(ids: Iterable<number>): RecordMap<Item> {
    const gone = new Set(ids);
    return RecordMap.of([...this].filter(({ id }) => !gone.has(id)));
  }

  *[Symbol.iterator](): Generator<Item> {
    for (const shelf of this.shelves) {
      for (const drawer of shelf ?? []) yield* drawer ?? [];
    }
  }
}
