/** What an address carries, in its query and behind its "#". */
export function fieldsIn(address: string): Partial<Record<string, string>> {
  const { searchParams, hash } = new URL(address);
  return Object.fromEntries([...searchParams, ...new URLSearchParams(hash.slice(1))]);
}
