/** The parameters of a URL, from both its query and its fragment. */
export function fieldsIn(address: string): Partial<Record<string, string>> {
  const { searchParams, hash } = new URL(address);
  return Object.fromEntries([...searchParams, ...new URLSearchParams(hash.slice(1))]);
}
