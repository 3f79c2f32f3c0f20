import { useEffect, useRef, useState } from 'react';
import { asFailure, type Ending, type Failure } from '@/core/requests/Ending';
import { failureTeller } from '@/core/toast/failureTeller';

/** What the page does next. Neither `onSent` nor `onFailed` runs once it has been left. */
interface Afterwards<Result> {
  /** The press stays busy until what this returns has ended too. */
  onSent?: (result: Exclude<Result, { ok: false }>) => unknown;
  /** A toast follows, unless this or the request has put up an alert or a toast of its own. */
  onFailed?: (failure: Failure) => void;
  /** Says the failure in place of that toast, also when the page has been left. */
  say?: (reason?: string) => void;
}

/**
 * A press that sends: busy until the outcome, taken once meanwhile, and its failure is said once.
 * What must happen also when the page has been left belongs into the request.
 *
 *     const { isSending, send } = useSending();
 *     const save = () => send(() => dispatch(saveGroup(group)), { onSent: goBack });
 */
export function useSending() {
  const [isSending, setSending] = useState(false);
  /** The press under way. Two may come before the next drawing. */
  const current = useRef<object>(null);

  useEffect(
    () => () => {
      current.current = null;
    },
    [],
  );

  /** Frees the press and drops its answer: for when what it asked about has been changed. */
  const forget = () => {
    current.current = null;
    setSending(false);
  };

  async function send<Result extends Ending>(
    request: () => Promise<Result>,
    { onSent, onFailed, say }: Afterwards<Result> = {},
  ): Promise<void> {
    if (current.current) return;
    const press = {};
    const isAwaited = () => current.current === press;
    const tell = failureTeller(say);
    current.current = press;
    setSending(true);

    const run = async () => {
      const result = await request().catch(asFailure);
      if (!result.ok) {
        if (isAwaited()) onFailed?.(result);
        tell(result.message);
      } else if (isAwaited()) {
        await onSent?.(result as Exclude<Result, { ok: false }>);
      }
    };
    await run().finally(() => isAwaited() && forget());
  }

  return { isSending, send, forget };
}
