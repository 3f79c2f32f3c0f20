import type { Ending } from '@/core/requests/Ending';
import { type DeferredAction, dispatch } from '@/core/store';
import { useCourse } from '@/ui_kit/loading/useCourse';

/** Loads a list that comes all at once into the store, when its page opens. */
export function useWholeList(load: () => DeferredAction<Promise<Ending>>) {
  const { state, reason, refresh, loadPage } = useCourse(null, async () => {
    const reply = await dispatch(load());
    return reply.ok ? { ok: true, value: null } : reply;
  });
  return { state, reason, refresh, tryAgain: () => loadPage(1) };
}
