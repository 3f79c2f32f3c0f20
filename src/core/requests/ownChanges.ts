import type { RequestResult } from './RequestResult';

interface OwnChange {
  /**
   * Applies the change to the store. Runs again after each load that overlapped with the change.
   */
  show: () => void;
  /**
   * True if the change removes a row: the app's and the server's row offsets then differ for a
   * while.
   */
  isRemoval?: boolean;
}

/**
 * Protects optimistic updates from stale loads: a response that was in flight at the same time may
 * predate the change on the server. The changes and loads of the same data share one instance.
 */
export function ownChanges() {
  const underWay = new Set<OwnChange>();
  const refused = new WeakSet<OwnChange>();
  /** For each load in flight, the changes that overlap with it. */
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

  /** Runs a load, then reapplies the overlapping changes that haven't failed. */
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
