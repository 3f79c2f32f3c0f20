/** A record without the queries of the addresses in it: they carry secrets. */
export function withoutQueries<Fields extends object>(record: Fields): Fields {
  return JSON.parse(JSON.stringify(record).replace(/\?[^\s"\\]*/g, ''));
}
