type Value = string | number | boolean | null | undefined;

/** A path with its query, in the order given. Fields that are null or undefined stay out. */
export function withQuery(path: string, fields: Record<string, Value>): string {
  const query = Object.entries(fields)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
  return query.length === 0 ? path : `${path}?${query.join('&')}`;
}
