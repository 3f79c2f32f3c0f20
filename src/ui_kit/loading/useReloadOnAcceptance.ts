import { useEffect, useEffectEvent, useState } from 'react';
import { type InvitationKind, pendingAcceptance } from '@/state/account/invitation';
import type { LoadState } from './LoadStatus';

/**
 * A link opens a group or profile while its join or follow is still in flight, so the page may load
 * as if the user were a stranger. This reloads the page once the server has accepted.
 */
export function useReloadOnAcceptance(
  kind: InvitationKind,
  id: number,
  page: { state: LoadState; reload: () => void },
): void {
  const [isStale, setStale] = useState(false);
  useEffect(() => {
    pendingAcceptance(kind, id)?.then(setStale);
  }, [kind, id]);

  // Not while the page loads: that older response could arrive last.
  const isDue = isStale && page.state !== 'loading' && page.state !== 'refreshing';
  const reload = useEffectEvent(page.reload);
  useEffect(() => {
    if (!isDue) return;
    setStale(false);
    reload();
  }, [isDue]);
}
