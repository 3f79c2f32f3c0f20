import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { asFailure, type Failure, type RequestResult } from '@/core/requests/RequestResult';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';

/** What to do after the response. A failure is reported whichever page the user is on by then. */
interface SendOptions<Result> {
  /**
   * Runs after a success. Deferred until a covered page has focus again, and skipped after an
   * unmount. `isSending` stays true until a promise that it returns has settled.
   */
  onSent?: (result: Exclude<Result, { ok: false }>) => unknown;
  /** Runs in place of `onSent` after an unmount, for a success that must still be reported. */
  onSentAfterLeaving?: () => void;
  /** Runs only while the page has focus. If it shows an alert or a toast, no other toast follows. */
  onFailed?: (failure: Failure) => void;
  /** The error toast's text. It should name what failed, since it may appear on another page. */
  failure?: string;
  /** Shows the failure in place of the error toast while the page has focus. */
  showError?: (reason?: string) => void;
}

/**
 * Sends a request on a press. Further presses are ignored while `isSending`, and a failure is
 * reported once. Work that must happen even after the user has left the page belongs in the
 * request.
 *
 *     const { isSending, send } = useSending();
 *     const save = () => send(() => dispatch(saveGroup(group)), { onSent: goBack });
 */
export function useSending() {
  const page = useContext(NavigationContext);
  const [isSending, setSending] = useState(false);
  /** The pending press. A ref, because a second press may come before the next render. */
  const current = useRef<{ isDropped?: boolean }>(null);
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

  /** Allows a new press and ignores the pending response, for when the input has changed since. */
  const reset = () => {
    if (current.current) current.current.isDropped = true;
    current.current = null;
    setSending(false);
  };

  async function send<Result extends RequestResult>(
    request: () => Promise<Result>,
    { onSent, onSentAfterLeaving, onFailed, failure, showError }: SendOptions<Result> = {},
  ): Promise<void> {
    if (current.current) return;
    const press: { isDropped?: boolean } = {};
    const isAwaited = () => current.current === press;
    const isCovered = () => page?.isFocused() === false;
    const isWatched = () => isAwaited() && !isCovered();
    const reportFailure = failureReporter((reason) =>
      showError && isWatched() ? showError(reason) : failureToast(failure)(reason),
    );
    current.current = press;
    setSending(true);

    const run = async () => {
      const result = await request().catch(asFailure);
      if (press.isDropped) return;
      if (!result.ok) {
        if (isWatched()) onFailed?.(result);
        reportFailure(result.message);
        return;
      }
      if (isAwaited() && isCovered()) await focusOrUnmount();
      if (isAwaited()) await onSent?.(result as Exclude<Result, { ok: false }>);
      else if (!isMounted.current) onSentAfterLeaving?.();
    };
    await run().finally(() => isAwaited() && reset());
  }

  return { isSending, send, reset };
}
