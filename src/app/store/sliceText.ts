import { RecordMap } from '@/core/records/RecordMap';
import { breath } from '@/core/timing/breath';

/** Records turned into text between two looks at what else wants to run. */
const batch = 500;

/**
 * JSON.stringify for a slice. The entity caches can hold tens of thousands of records, so it goes
 * through them in batches and lets touches in between; slices never change in place.
 */
export async function sliceText(slice: unknown): Promise<string> {
  if (!(slice instanceof RecordMap)) return JSON.stringify(slice) ?? 'null';

  const texts: string[] = [];
  for (const record of slice) {
    texts.push(JSON.stringify(record));
    if (texts.length % batch === 0) await breath();
  }
  return `[${texts.join(',')}]`;
}
