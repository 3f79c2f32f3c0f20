import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { isSameID } from '@/core/records';
import type { RequestResult } from '@/core/requests/RequestResult';
import { getState, type RootState, useSelector } from '@/core/store';
import type { Slot } from '@/core/store/slots';
import type { LoadState } from './LoadStatus';
import { type Loaded, useLoader } from './useLoader';
import { useSlotCopy } from './useSlotCopy';

interface SlotRecord<Held> {
  /** Left out for a record that only one subject ever has, such as the user's own profile. */
  slot?: Slot;
  /** The page's own. */
  id: number | string;
  /** Whose record the slot holds now. */
  idIn: (state: RootState) => number | string | null | undefined;
  recordIn: (state: RootState) => Held | null | undefined;
  /** Fills the slot with the page's record. */
  load: () => Promise<RequestResult>;
  /** When it loads although the record is there; on opening when left out. */
  updates?: 'never' | 'onOpening' | 'onEveryFocus';
}

/**
 * The record of a page's subject in a shared slot. It is loaded whenever the page is in view without
 * it, and stays while other pages cover this one.
 */
export function useSlot<Held>(options: SlotRecord<Held>) {
  const { slot, id, idIn, recordIn, load, updates = 'onOpening' } = options;
  const seen = useSlotCopy(slot, id);
  const ownIn = (root: RootState) => {
    const state = seen(root);
    return isSameID(idIn(state), id) ? (recordIn(state) ?? undefined) : undefined;
  };
  const record = useSelector(ownIn);
  const isHeld = record !== undefined;
  const isFocused = useIsFocused();

  const fill = async (): Promise<Loaded<null>> => {
    const result = await load();
    if (!result.ok) return result;
    return ownIn(getState()) === undefined ? { ok: false } : { ok: true, value: null };
  };
  const loadStatus = useLoader(id, fill, () => isHeld && updates === 'never');
  const reload = () => loadStatus.loadPage(1);

  const wasFocused = useRef(isFocused);
  const keep = useEffectEvent((isInView: boolean, isOwn: boolean) => {
    const isBack = isInView && !wasFocused.current;
    wasFocused.current = isInView;
    const isLacking = isInView && !isOwn && !loadStatus.isAsking();
    if (isLacking || (isBack && updates === 'onEveryFocus')) reload();
  });
  useLayoutEffect(() => keep(isFocused, isHeld), [isFocused, isHeld]);

  // A covered page whose record was removed asks for it when it is in view again.
  const state: LoadState = !isHeld && loadStatus.state === 'ready' ? 'loading' : loadStatus.state;
  return {
    record,
    state,
    reason: loadStatus.reason,
    tryAgain: reload,
    /** For a pull. */
    refresh: loadStatus.refresh,
    /** Loads again without the pull's spinner; the record stays in sight. */
    reload,
  };
}
