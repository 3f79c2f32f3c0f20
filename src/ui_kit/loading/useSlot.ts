import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { Ending } from '@/core/requests/Ending';
import { getState, type RootState, useSelector } from '@/core/store';
import type { LoadState } from './Course';
import { type Loaded, useCourse } from './useCourse';

interface Slot<Held> {
  /** The page's own. */
  id: number | string;
  /** Whose record the slot holds now. */
  idIn: (state: RootState) => number | string | null | undefined;
  recordIn: (state: RootState) => Held | null | undefined;
  /** Fills the slot with the page's record. */
  load: () => Promise<Ending>;
  /** When it loads although the record is there; on opening when left out. */
  updates?: 'never' | 'onOpening' | 'onEveryFocus';
}

/**
 * A page's hold on a place in the store that all pages of its kind share. It gives the record only
 * while that is the page's own, and loads it whenever the page is in view without it.
 */
export function useSlot<Held>({ id, idIn, recordIn, load, updates = 'onOpening' }: Slot<Held>) {
  const ownIn = (state: RootState) =>
    String(idIn(state)) === String(id) ? (recordIn(state) ?? undefined) : undefined;
  const record = useSelector(ownIn);
  const isHeld = record !== undefined;
  const isFocused = useIsFocused();

  const fill = async (): Promise<Loaded<null>> => {
    const ending = await load();
    if (!ending.ok) return ending;
    return ownIn(getState()) === undefined ? { ok: false } : { ok: true, value: null };
  };
  const course = useCourse(id, fill, isHeld && updates === 'never');
  const reload = () => course.loadPage(1);

  const wasFocused = useRef(isFocused);
  const keep = useEffectEvent((isInView: boolean, isOwn: boolean) => {
    const isBack = isInView && !wasFocused.current;
    wasFocused.current = isInView;
    // On coming back also with a request under way: it may have given way to the other page's.
    const isLacking = isInView && !isOwn && (isBack || !course.isAsking());
    if (isLacking || (isBack && updates === 'onEveryFocus')) reload();
  });
  useLayoutEffect(() => keep(isFocused, isHeld), [isFocused, isHeld]);

  // A covered page whose slot was taken waits for its turn; it isn't empty.
  const state: LoadState = !isHeld && course.state === 'ready' ? 'loading' : course.state;
  return {
    record,
    state,
    reason: course.reason,
    tryAgain: reload,
    /** For a pull. */
    refresh: course.refresh,
    /** Loads again without the pull's spinner; the record stays in sight. */
    reload,
  };
}
