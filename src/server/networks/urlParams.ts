/** The parameters of a URL, from both its query and its fragment. */
export function urlParams(url: string): Partial<Record<string, string>> {
  const { searchParams, hash } = new URL(url);
  return Object.fromEntries([...searchParams, ...new URLSearchParams(hash.slice(1))]);
}
