import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { asFailure, type RequestResult } from '@/core/requests/RequestResult';
import { dispatch, useSelector } from '@/core/store';
import { watchUser } from '@/core/store/session';
import { clearUnsent, keepUnsent } from '@/state/unsent/unsentReducer';

interface Box<Content> {
  /** The box's current content; undefined while it is empty. */
  content: Content | undefined;
  /** Resolves to the content to send, for a box whose content may still change after the press. */
  finish?: () => Promise<Content | undefined>;
  empty: () => void;
  /** Puts content back without losing what has been entered since. */
  restore: (content: Content) => void;
  /** Also keeps content that was never sent when the box unmounts, as a tab of its page does. */
  keepsDraft?: boolean;
}

/**
 * For an input box that is emptied before its request has a response. After a failure, the content
 * is stored until a box with the same id has focus. It survives an unmount, but not a restart or a
 * sign-out.
 */
export function useUnsent<Content>(
  boxID: string,
  { content, finish, empty, restore, keepsDraft = false }: Box<Content>,
) {
  const unsent = useSelector(({ unsent }) => unsent[boxID]) as Content[] | undefined;
  const isFocused = useIsFocused();
  /** Whether the box holds restored content, which returns to the store when the box unmounts. */
  const holdsRestored = useRef(false);
  /** Whether the box holds content that is about to be sent. */
  const isFinishing = useRef(false);

  const restoreAll = useEffectEvent((contents: Content[]) => {
    dispatch(clearUnsent(boxID));
    // Newest first, because `restore` prepends.
    for (const earlier of [...contents].reverse()) restore(earlier);
    holdsRestored.current = true;
  });
  useEffect(() => {
    if (unsent && isFocused) restoreAll(unsent);
  }, [unsent, isFocused]);

  const stillUnsent = useEffectEvent(() =>
    (keepsDraft || holdsRestored.current) && !isFinishing.current ? content : undefined,
  );
  useEffect(() => {
    const keep = storeUnsentFor(boxID);
    return () => keep(stillUnsent());
  }, [boxID]);

  /** Empties the box and runs the request that sends its content. */
  async function clearAndSend(
    request: (sent: Content | undefined) => Promise<RequestResult>,
  ): Promise<RequestResult> {
    const keep = storeUnsentFor(boxID);
    isFinishing.current = true;
    const sent = finish ? await finish() : content;
    isFinishing.current = false;
    holdsRestored.current = false;
    empty();
    const result = await request(sent).catch(asFailure);
    if (!result.ok) keep(sent);
    return result;
  }

  return {
    clearAndSend,
    /** Whether the box contains restored content. */
    holdsRestored: () => holdsRestored.current,
  };
}

/**
 * Returns a function that stores unsent content, unless the user has changed: a sign-out fails
 * requests and unmounts boxes after it has reset the store.
 */
function storeUnsentFor(boxID: string): (content: unknown) => void {
  const isSameUser = watchUser();
  return (content) => {
    if (content !== undefined && isSameUser()) dispatch(keepUnsent({ boxID, content }));
  };
}
