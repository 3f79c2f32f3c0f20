import { breath } from '@/core/breath';

/** Records turned into text between two looks at what else wants to run. */
const batch = 500;

/**
 * JSON.stringify for a slice. The entity caches can hold tens of thousands of records, so it goes
 * through them in batches and lets touches in between; slices never change in place.
 */
export async function sliceText(slice: unknown): Promise<string> {
  const records = isLargeMap(slice);
  if (!records) return JSON.stringify(slice) ?? 'null';

  const pieces: string[] = [];
  for (let start = 0; start < records.length; start += batch) {
    const some = Object.fromEntries(records.slice(start, start + batch));
    pieces.push(JSON.stringify(some).slice(1, -1));
    await breath();
  }
  return `{${pieces.filter(Boolean).join(',')}}`;
}

function isLargeMap(slice: unknown): [string, unknown][] | null {
  if (typeof slice !== 'object' || slice === null || Array.isArray(slice)) return null;
  const entries = Object.entries(slice);
  return entries.length > batch ? entries : null;
}
