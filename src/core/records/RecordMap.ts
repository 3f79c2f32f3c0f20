import { parseJSON } from './parseJSON';
import { isRecord, type Shape } from './shapes';

interface Identified {
  id: number;
}

type Bucket<Item> = readonly Item[];
type Branch<Item> = readonly (Bucket<Item> | undefined)[];

/**
 * The number of branches, and of buckets per branch: 50,000 records make about three per bucket.
 */
const width = 128;

const branchOf = (id: number) => Math.abs(Math.trunc(id)) % width;
const bucketOf = (id: number) => Math.floor(Math.abs(Math.trunc(id)) / width) % width;

/**
 * An immutable map of records by id, built for tens of thousands of them. It is a two-level trie:
 * an update copies only the record's bucket and the path to it, so its cost doesn't grow with the
 * map.
 */
export class RecordMap<Item extends Identified> {
  private readonly branches: readonly (Branch<Item> | undefined)[];
  /**
   * The records restored from storage. A record in the trie overrides a restored one with its id.
   */
  private readonly restored: LazyRecords<Item> | undefined;
  /** The number of records in the trie that override no restored one. */
  private readonly added: number;

  private constructor(
    branches: readonly (Branch<Item> | undefined)[],
    added: number,
    restored?: LazyRecords<Item>,
  ) {
    this.branches = branches;
    this.added = added;
    this.restored = restored;
  }

  static of<Item extends Identified>(records: Iterable<Item> = []): RecordMap<Item> {
    return new RecordMap<Item>([], 0).with(records);
  }

  /** A map of saved rows, each of which is validated when it is first read. */
  static restore<Item extends Identified>(
    rows: Iterable<unknown>,
    shape: Shape<Item>,
  ): RecordMap<Item> {
    return new RecordMap<Item>([], 0, new LazyRecords(rows, shape));
  }

  get size(): number {
    return this.added + (this.restored?.size ?? 0);
  }

  get(id: number | null | undefined): Item | undefined {
    if (id === null || id === undefined) return undefined;
    const bucket = this.branches[branchOf(id)]?.[bucketOf(id)];
    return bucket?.find((record) => record.id === id) ?? this.restored?.get(id);
  }

  /** A copy with these records added, replacing any with the same ids. */
  with(records: Iterable<Item>): RecordMap<Item> {
    const branches = [...this.branches];
    const copies = new Map<number, (Bucket<Item> | undefined)[]>();
    let { added } = this;

    for (const record of records) {
      const branch = branchOf(record.id);
      const bucket = bucketOf(record.id);
      const buckets = copies.get(branch) ?? [...(branches[branch] ?? [])];
      copies.set(branch, buckets);
      branches[branch] = buckets;

      const before = buckets[bucket] ?? [];
      const others = before.filter(({ id }) => id !== record.id);
      if (others.length === before.length && !this.restored?.has(record.id)) added += 1;
      buckets[bucket] = [...others, record];
    }
    return copies.size > 0 ? new RecordMap(branches, added, this.restored) : this;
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
    for (const branch of this.branches) {
      for (const bucket of branch ?? []) {
        for (const { id } of bucket ?? []) if (!this.restored?.has(id)) yield id;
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

/**
 * Saved records, each parsed and validated on first access: a launch may restore tens of thousands,
 * of which few are ever read. The shape must require no field but the id.
 */
class LazyRecords<Item> {
  private readonly rows: Iterable<unknown>;
  private readonly shape: Shape<Item>;
  private readonly read = new Map<number, Item | undefined>();
  private rowsByID?: Map<number, unknown>;

  constructor(rows: Iterable<unknown>, shape: Shape<Item>) {
    this.rows = rows;
    this.shape = shape;
  }

  /** Built on first access, because the first screen needs few of the caches. */
  private get saved(): Map<number, unknown> {
    if (!this.rowsByID) {
      this.rowsByID = new Map();
      for (const row of this.rows) {
        if (isRecord(row) && typeof row.id === 'number') this.rowsByID.set(row.id, row);
      }
    }
    return this.rowsByID;
  }

  get size(): number {
    return this.saved.size;
  }

  ids(): Iterable<number> {
    return this.saved.keys();
  }

  has(id: number): boolean {
    return this.saved.has(id);
  }

  /** Memoised, so that a record keeps its identity. */
  get(id: number): Item | undefined {
    if (this.has(id) && !this.read.has(id)) {
      const row = this.saved.get(id);
      this.read.set(id, this.shape(row instanceof RecordLine ? row.parse() : row));
    }
    return this.read.get(id);
  }
}

const beginning = '{"id":';

/**
 * A saved record as an unparsed line of JSON. Its id is read without parsing the rest. It keeps only
 * its place in the text: the phones' engine copies every string that is cut out.
 */
export class RecordLine {
  readonly id: number;
  private readonly text: string;
  private readonly start: number;
  private readonly end: number;

  constructor(text: string, start: number, end: number) {
    const idStart = start + beginning.length;
    this.id = Number.parseFloat(text.slice(idStart, idStart + 24));
    this.text = text;
    this.start = start;
    this.end = end;
  }

  /** Serialises a record with its id first. JSON escapes line breaks, so the result is one line. */
  static write = ({ id, ...fields }: { id: number }): string => JSON.stringify({ id, ...fields });

  /** Undefined if the line is corrupt. */
  parse(): unknown {
    return parseJSON(this.text.slice(this.start, this.end));
  }
}
