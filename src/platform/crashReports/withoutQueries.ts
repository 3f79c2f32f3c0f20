/**
 * Copies a record with the query strings removed from all its URLs, because they contain secrets.
 */
export function withoutQueries<Fields extends object>(record: Fields): Fields {
  return JSON.parse(JSON.stringify(record).replace(/\?[^\s"\\]*/g, ''));
}
