import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { type ID, isSameID } from '@/core/records/ids';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import { pageFocused, pageMounted, pageUnmounted, type Slot } from '@/core/store/slots';
import type { LoadState } from './LoadStatus';
import { useLoader } from './useLoader';

interface SlotRecord<Value> {
  /** Omit it for a record that only ever has one subject, such as the user's own profile. */
  slot?: Slot;
  /** The id of the page's subject. */
  id: number | string;
  /** Selects the id of the record that the slot holds now. Omit it if that can only be `id`. */
  idIn?: (state: RootState) => number | string | null | undefined;
  recordIn: (state: RootState) => Value | null | undefined;
  /** Loads the page's record into the slot. */
  load: () => Promise<RequestResult>;
  /** When to reload a record that is already in the store; 'onOpening' by default. */
  updates?: 'never' | 'onOpening' | 'onEveryFocus';
}

/**
 * The record of a page's subject in a shared slot. It is loaded whenever the page is focused and
 * lacks it, and is retained while other pages cover this page.
 */
export function useSlot<Value>(options: SlotRecord<Value>) {
  const { slot, id, idIn, recordIn, load, updates = 'onOpening' } = options;
  const seen = useSlotCopy(slot, id);
  const ownIn = (root: RootState) => {
    const state = seen(root);
    return !idIn || isSameID(idIn(state), id) ? (recordIn(state) ?? undefined) : undefined;
  };
  const record = useSelector(ownIn);
  const hasRecord = record !== undefined;
  const isFocused = useIsFocused();

  const fill = async (): Promise<RequestResult> => {
    const result = await load();
    return result.ok && ownIn(getState()) === undefined ? { ok: false } : result;
  };
  const loadStatus = useLoader(id, fill, () => hasRecord && updates === 'never');
  const reload = () => loadStatus.loadPage(1);

  const wasFocused = useRef(isFocused);
  const reloadIfNeeded = useEffectEvent((hasFocus: boolean, isOwn: boolean) => {
    const isBack = hasFocus && !wasFocused.current;
    wasFocused.current = hasFocus;
    const isLacking = hasFocus && !isOwn && !loadStatus.isRequesting();
    if (isLacking || (isBack && updates === 'onEveryFocus')) reload();
  });
  useLayoutEffect(() => reloadIfNeeded(isFocused, hasRecord), [isFocused, hasRecord]);

  // A covered page whose record was removed will request it again on focus.
  const state: LoadState =
    !hasRecord && loadStatus.state === 'ready' ? 'loading' : loadStatus.state;
  return {
    record,
    state,
    reason: loadStatus.reason,
    tryAgain: reload,
    /** For pull-to-refresh. */
    refresh: loadStatus.refresh,
    /** Reloads without the refresh spinner; the record stays visible. */
    reload,
  };
}

/**
 * Retains a subject's copy of a slot while the page is mounted, and returns a function that gives
 * the state as this page sees it (unchanged without a slot). Call it before the hook that loads.
 */
export function useSlotCopy(slot: Slot | undefined, subject: ID) {
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!slot) return;
    dispatch(pageMounted(slot.page(subject)));
    return () => void dispatch(pageUnmounted(slot.page(subject)));
  }, [slot, subject]);
  useLayoutEffect(() => {
    if (slot && isFocused) dispatch(pageFocused(slot.page(subject)));
  }, [slot, subject, isFocused]);

  return (state: RootState = getState()) => slot?.seenBy(subject, state) ?? state;
}
