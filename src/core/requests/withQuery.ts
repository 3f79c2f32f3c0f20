type Value = string | number | boolean | null | undefined;

/** Appends a query string, in the order given. Null and undefined fields are omitted. */
export function withQuery(path: string, fields: Record<string, Value>): string {
  const query = Object.entries(fields)
    .filter(([, value]) => value !== null && value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`);
  return query.length === 0 ? path : `${path}?${query.join('&')}`;
}
