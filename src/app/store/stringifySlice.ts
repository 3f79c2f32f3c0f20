import { RecordLine, RecordMap } from '@/core/records/RecordMap';
import { yieldToUI } from '@/core/timing/yieldToUI';

/** How many records are serialised before yielding to the UI. */
const batch = 500;

/**
 * A record cache is saved as a JSON array, one record per line. Other slices have no line breaks.
 */
const [opening, between, closing] = ['[\n', ',\n', '\n]'];

/**
 * JSON.stringify for a slice. An entity cache can have tens of thousands of records, so it is
 * serialised in batches that let touches through. That is safe because slices are immutable.
 */
export async function stringifySlice(slice: unknown): Promise<string> {
  if (!(slice instanceof RecordMap)) return JSON.stringify(slice) ?? 'null';

  const texts: string[] = [];
  for (const record of slice) {
    texts.push(RecordLine.write(record));
    if (texts.length % batch === 0) await yieldToUI();
  }
  return texts.length === 0 ? '[]' : opening + texts.join(between) + closing;
}

/**
 * JSON.parse for a slice. A cache becomes an iterator of its records, which stay unparsed until they
 * are first read.
 */
export const parseSlice = (text: string): unknown =>
  text.startsWith(opening) && text.endsWith(closing) ? recordLines(text) : JSON.parse(text);

function* recordLines(text: string): Generator<RecordLine> {
  for (let start = opening.length, end = 0; end >= 0; start = end + between.length) {
    end = text.indexOf(between, start);
    yield new RecordLine(text, start, end < 0 ? text.length - closing.length : end);
  }
}
