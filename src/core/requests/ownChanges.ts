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
  const inFlight = new Set<OwnChange>();
  const failed = new WeakSet<OwnChange>();
  /** For each load in flight, the changes that overlap with it. */
  const loads = new Set<OwnChange[]>();

  async function sendOwnChange<Result extends RequestResult>(
    change: OwnChange,
    send: () => Promise<Result>,
  ): Promise<Result> {
    inFlight.add(change);
    for (const overlapping of loads) overlapping.push(change);
    const result = await send();
    inFlight.delete(change);
    if (!result.ok) failed.add(change);
    return result;
  }

  /** Runs a load, then reapplies the overlapping changes that haven't failed. */
  async function loadKeepingOwnChanges<Result extends RequestResult>(
    load: (hasOverlappedRemoval: () => boolean) => Promise<Result>,
  ): Promise<Result> {
    const overlapping = [...inFlight];
    loads.add(overlapping);
    const result = await load(() => overlapping.some(({ isRemoval }) => isRemoval));
    loads.delete(overlapping);
    if (result.ok) for (const change of overlapping) if (!failed.has(change)) change.show();
    return result;
  }

  return { sendOwnChange, loadKeepingOwnChanges };
}
