interface Identified {
  id: number;
}

type Drawer<Item> = Readonly<Record<string, Item>>;
type Shelf<Item> = readonly (Drawer<Item> | undefined)[];

/** Shelves, and drawers on each. */
const width = 64;

function placeOf(id: number): [shelf: number, drawer: number] {
  const place = Math.abs(Math.trunc(id)) % (width * width);
  return [place % width, Math.floor(place / width)];
}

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
    const [shelf, drawer] = placeOf(id);
    return this.shelves[shelf]?.[drawer]?.[id];
  }

  /** With these records, each in the place of the one that had its id. */
  with(records: Iterable<Item>): RecordMap<Item> {
    const shelves = [...this.shelves];
    const copies = new Map<number, (Drawer<Item> | undefined)[]>();
    let { size } = this;

    for (const record of records) {
      const [shelf, drawer] = placeOf(record.id);
      const drawers = copies.get(shelf) ?? [...(shelves[shelf] ?? [])];
      copies.set(shelf, drawers);
      shelves[shelf] = drawers;
      if (!drawers[drawer]?.[record.id]) size += 1;
      drawers[drawer] = { ...drawers[drawer], [record.id]: record };
    }
    return new RecordMap(shelves, size);
  }

  without(ids: Iterable<number>): RecordMap<Item> {
    const gone = new Set(ids);
    return RecordMap.of([...this].filter(({ id }) => !gone.has(id)));
  }

  *[Symbol.iterator](): Generator<Item> {
    for (const shelf of this.shelves) {
      for (const drawer of shelf ?? []) yield* Object.values(drawer ?? {});
    }
  }
}
