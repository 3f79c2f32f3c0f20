import { RecordLine } from '@/core/records/RecordLine';
import { RecordMap } from '@/core/records/RecordMap';
import { yieldToUI } from '@/core/timing/yieldToUI';

/** Records turned into text between two looks at what else wants to run. */
const batch = 500;

/** A cache of records is a JSON list with a line for each. No other slice's text has a line break. */
const [opening, between, closing] = ['[\n', ',\n', '\n]'];

/**
 * JSON.stringify for a slice. The entity caches can hold tens of thousands of records, so it goes
 * through them in batches and lets touches in between; slices never change in place.
 */
export async function sliceText(slice: unknown): Promise<string> {
  if (!(slice instanceof RecordMap)) return JSON.stringify(slice) ?? 'null';

  const texts: string[] = [];
  for (const record of slice) {
    texts.push(RecordLine.write(record));
    if (texts.length % batch === 0) await yieldToUI();
  }
  return texts.length === 0 ? '[]' : opening + texts.join(between) + closing;
}

/** JSON.parse for a slice. The records of a cache stay text until somebody asks for them. */
export function parseSlice(text: string): unknown {
  if (!text.startsWith(opening) || !text.endsWith(closing)) return JSON.parse(text);
  const lines = text.slice(opening.length, -closing.length).split(between);
  return lines.map((line) => new RecordLine(line));
}
