import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { asFailure, type Failure, type RequestResult } from '@/core/requests/RequestResult';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';

/** What follows the response. The request's failure is reported wherever the user is by then. */
interface Afterwards<Result> {
  /**
   * What the page does next. On a covered page it waits until the page has focus again, and on an
   * unmounted one it never runs. The press stays busy until what this returns has ended too.
   */
  onSent?: (result: Exclude<Result, { ok: false }>) => unknown;
  /** Runs in place of `onSent` after an unmount: for a success that the user must be told of. */
  onSentAfterLeaving?: () => void;
  /** Runs only while the page has focus. If it shows an alert or a toast, no other toast follows. */
  onFailed?: (failure: Failure) => void;
  /** The sentence of the error toast that names what wasn't done; it may be read on another page. */
  failure?: string;
  /** Reports the failure in place of that toast while the page has focus. */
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
  const page = useContext(NavigationContext);
  const [isSending, setSending] = useState(false);
  /** The press under way. Two may come before the next drawing. */
  const current = useRef<object>(null);
  const isMounted = useRef(true);
  /** Continues the press whose response arrived while the page was covered. */
  const resume = useRef<() => void>(null);

  useEffect(() => page?.addListener('focus', () => resume.current?.()), [page]);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      current.current = null;
      resume.current?.();
    };
  }, []);

  const focusOrUnmount = () =>
    new Promise<void>((resolve) => {
      resume.current = resolve;
    });

  /** Frees the press and drops its answer: for when what it asked about has been changed. */
  const forget = () => {
    current.current = null;
    setSending(false);
  };

  async function send<Result extends RequestResult>(
    request: () => Promise<Result>,
    { onSent, onSentAfterLeaving, onFailed, failure, say }: Afterwards<Result> = {},
  ): Promise<void> {
    if (current.current) return;
    const press = {};
    const isAwaited = () => current.current === press;
    const isCovered = () => page?.isFocused() === false;
    const isWatched = () => isAwaited() && !isCovered();
    const reportFailure = failureReporter((reason) =>
      say && isWatched() ? say(reason) : failureToast(failure)(reason),
    );
    current.current = press;
    setSending(true);

    const run = async () => {
      const result = await request().catch(asFailure);
      if (!result.ok) {
        if (isWatched()) onFailed?.(result);
        reportFailure(result.message);
        return;
      }
      if (isAwaited() && isCovered()) await focusOrUnmount();
      if (isAwaited()) await onSent?.(result as Exclude<Result, { ok: false }>);
      else if (!isMounted.current) onSentAfterLeaving?.();
    };
    await run().finally(() => isAwaited() && forget());
  }

  return { isSending, send, forget };
}
