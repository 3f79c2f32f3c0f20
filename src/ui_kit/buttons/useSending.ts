import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { asFailure, type RequestResult } from '@/core/requests/RequestResult';
import { failureToast, hideToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';
import { SheetState } from '../frames/SheetState';

interface Press {
  /**
   * "over" once it is handled or `reset`; "left" once the page has unmounted or its sheet has begun
   * to close.
   */
  state: 'awaited' | 'over' | 'left';
  /** Continues a press whose response arrived while the page was covered. */
  resume?: () => void;
}

/** What to do after the response. A failure is reported whichever page the user is on by then. */
interface SendOptions<Result> {
  /**
   * Runs after a success. Deferred until a covered page has focus again, and skipped once the user
   * has left. `isSending` stays true until a promise that it returns has settled.
   */
  onSent?: (result: Exclude<Result, { ok: false }>) => unknown;
  /** Runs in place of `onSent` once the user has left, for a success that must still be reported. */
  onSentAfterLeaving?: () => void;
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
  const isSheetClosing = useContext(SheetState) === 'closing';
  const [isSending, setSending] = useState(false);
  /** The pending press. A ref, because a second press may come before the next render. */
  const current = useRef<Press>(null);

  /** Ends the pending press, so that a new one is taken. */
  const finish = (state: Press['state']) => {
    const press = current.current;
    current.current = null;
    setSending(false);
    if (!press) return;
    press.state = state;
    press.resume?.();
  };
  const leave = useEffectEvent(() => finish('left'));
  useEffect(() => page?.addListener('focus', () => current.current?.resume?.()), [page]);
  // Leaves on an unmount, and already when the sheet begins to close.
  useEffect(() => (isSheetClosing ? undefined : () => leave()), [isSheetClosing]);

  async function send<Result extends RequestResult>(
    request: () => Promise<Result>,
    { onSent, onSentAfterLeaving, failure, showError }: SendOptions<Result> = {},
  ): Promise<void> {
    if (current.current) return;
    // An error that is still visible would look like the outcome of this press.
    hideToast();
    const press: Press = { state: 'awaited' };
    const isAwaited = () => press.state === 'awaited';
    const isCovered = () => page?.isFocused() === false;
    const reportFailure = failureReporter((reason) =>
      showError && isAwaited() && !isCovered() ? showError(reason) : failureToast(failure)(reason),
    );
    current.current = press;
    setSending(true);

    const run = async () => {
      const result = await request().catch(asFailure);
      if (press.state === 'over') return;
      if (!result.ok) return reportFailure(result.message);
      if (isAwaited() && isCovered()) {
        await new Promise<void>((resolve) => {
          press.resume = resolve;
        });
      }
      if (isAwaited()) await onSent?.(result as Exclude<Result, { ok: false }>);
      else if (press.state === 'left') onSentAfterLeaving?.();
    };
    await run().finally(() => isAwaited() && finish('over'));
  }

  return {
    isSending,
    send,
    /** Allows a new press and ignores the pending response, for when the input has changed since. */
    reset: () => finish('over'),
  };
}
