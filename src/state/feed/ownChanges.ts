import type { Reply } from '@/core/requests/sendAPIRequest';

/**
 * What the user does to a post shows at once, but a page that is under way at the same time may have
 * been written by a server that didn't know of it yet.
 */

interface OwnChange {
  /** Shows it in the feeds; also once more, after such a page has come. */
  show: () => void;
  /** It takes a post out, so that the app and the server count the posts differently for a while. */
  isRemoval?: boolean;
}

const underWay = new Set<OwnChange>();
const refused = new WeakSet<OwnChange>();
/** For each page under way, the changes that it has crossed. */
const pages = new Set<OwnChange[]>();

export async function sendOwnChange(change: OwnChange, send: () => Promise<Reply>): Promise<Reply> {
  underWay.add(change);
  for (const crossed of pages) crossed.push(change);
  const reply = await send();
  underWay.delete(change);
  if (!reply.ok) refused.add(change);
  return reply;
}

/** Loads a page without undoing any of them. */
export async function loadBesideOwnChanges<Page>(
  load: (hasCrossedRemoval: () => boolean) => Promise<Reply<Page>>,
): Promise<Reply<Page>> {
  const crossed = [...underWay];
  pages.add(crossed);
  const reply = await load(() => crossed.some(({ isRemoval }) => isRemoval));
  pages.delete(crossed);
  if (reply.ok) for (const change of crossed) if (!refused.has(change)) change.show();
  return reply;
}
