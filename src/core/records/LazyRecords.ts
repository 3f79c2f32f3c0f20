import { RecordLine } from './RecordLine';
import { isRecord, type Shape } from './shapes';

/**
 * Saved records, each parsed and validated on first access: a launch may restore tens of thousands,
 * of which few are ever read. The shape must require no field but the id.
 */
export class LazyRecords<Item> {
  private readonly saved = new Map<number, unknown>();
  private readonly read = new Map<number, Item | undefined>();
  private readonly shape: Shape<Item>;

  constructor(rows: unknown[], shape: Shape<Item>) {
    this.shape = shape;
    for (const row of rows) {
      if (isRecord(row) && typeof row.id === 'number') this.saved.set(row.id, row);
    }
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
