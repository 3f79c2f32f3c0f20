import type { RequestResult } from './RequestResult';

interface OwnChange {
  /** Shows the change in the store. It runs once more after each response that has crossed it. */
  show: () => void;
  /** It takes a row out, so that the app and the server count the rows differently for a while. */
  isRemoval?: boolean;
}

/**
 * The user's change shows at once, but a response that is under way at the same time may have been
 * written before the server knew of it. The changes and the loads of the same data share one of these.
 */
export function ownChanges() {
  const underWay = new Set<OwnChange>();
  const refused = new WeakSet<OwnChange>();
  /** For each load under way, the changes that it has crossed. */
  const loads = new Set<OwnChange[]>();

  async function sendOwnChange<Result extends RequestResult>(
    change: OwnChange,
    send: () => Promise<Result>,
  ): Promise<Result> {
    underWay.add(change);
    for (const crossed of loads) crossed.push(change);
    const result = await send();
    underWay.delete(change);
    if (!result.ok) refused.add(change);
    return result;
  }

  /** Loads without undoing any of the changes. */
  async function loadBesideOwnChanges<Result extends RequestResult>(
    load: (hasCrossedRemoval: () => boolean) => Promise<Result>,
  ): Promise<Result> {
    const crossed = [...underWay];
    loads.add(crossed);
    const result = await load(() => crossed.some(({ isRemoval }) => isRemoval));
    loads.delete(crossed);
    if (result.ok) for (const change of crossed) if (!refused.has(change)) change.show();
    return result;
  }

  return { sendOwnChange, loadBesideOwnChanges };
}
