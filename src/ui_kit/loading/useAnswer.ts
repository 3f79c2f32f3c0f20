import type { Reply } from '@/core/requests/sendAPIRequest';
import { type Subject, useCourse } from '@/ui_kit/loading/useCourse';

/** What a step asks for when it is shown, unless that `isThere`, with the course of its coming. */
export function useAnswer<Body>(
  ask: () => Promise<Reply<Body>>,
  isThere = false,
  of: Subject = null,
) {
  const load = async () => {
    const reply = await ask();
    return reply.ok ? { ok: true as const, value: reply.body } : reply;
  };
  const { state, reason, value, loadPage } = useCourse(of, load, isThere);
  return { state, reason, value, tryAgain: () => loadPage(1) };
}
