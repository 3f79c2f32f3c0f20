import { useEffect } from 'react';
import { appWindow, useIsOnTop } from '@/core/device/topWindow';
import type { OverlayKeysOptions } from './useOverlayKeys';

/** Traps keyboard focus in an open overlay, and calls `goBack` on Escape. */
export function useOverlayKeys({ cover, isOpen, goBack, navigation }: OverlayKeysOptions): void {
  // A sheet above the overlay handles Escape itself.
  const isOnTop = useIsOnTop(appWindow);
  useEffect(() => {
    if (!isOpen || !isOnTop) return;
    const onKey = ({ key }: KeyboardEvent) => {
      const isBelowPage = navigation.isFocused?.() === false;
      if (key === 'Escape' && !isBelowPage) goBack();
    };
    document.addEventListener('keydown', onKey);
    return () => document.removeEventListener('keydown', onKey);
  }, [isOpen, isOnTop, goBack, navigation]);

  useEffect(() => {
    const view = cover.current as unknown as HTMLElement | null;
    if (!isOpen || !view) return;
    const covered = elementsOutside(view);
    const focused = document.activeElement;
    for (const element of covered) element.inert = true;
    view.querySelector<HTMLElement>('[tabindex="0"]')?.focus();
    return () => {
      for (const element of covered) element.inert = false;
      if (focused instanceof HTMLElement) focused.focus();
    };
  }, [cover, isOpen]);
}

/** The page's elements outside `view`: its siblings and those of its ancestors. */
function elementsOutside(view: HTMLElement): HTMLElement[] {
  const page = view.closest('#pages');
  const elements: HTMLElement[] = [];
  for (
    let element = view;
    element.parentElement && element !== page;
    element = element.parentElement
  ) {
    for (const other of element.parentElement.children) {
      if (other !== element && other instanceof HTMLElement && !other.inert) elements.push(other);
    }
  }
  return elements;
}
