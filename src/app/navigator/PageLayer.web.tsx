import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';

/**
 * On the web the navigator collapses covered pages to zero size, which resets the scroll position
 * of their lists. Pages below a transparent modal keep their size.
 */
export const stackingOptions = { presentation: 'transparentModal' } as const;

/**
 * Hides a covered page, so that it is neither visible nor reachable by keyboard. When the user comes
 * back, the control that opened the other page is focused again.
 */
export function PageLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused();
  const page = useRef<ViewInstance>(null);
  const lastFocused = useRef<Element>(null);
  useLayoutEffect(() => {
    if (!isFocused) return;
    if (lastFocused.current instanceof HTMLElement) {
      lastFocused.current.focus({ preventScroll: true });
    }
    return () => {
      lastFocused.current = document.activeElement;
    };
  }, [isFocused]);
  useEffect(() => {
    if (isFocused && page.current instanceof HTMLElement) return ignoreSecondClick(page.current);
  }, [isFocused]);

  return (
    <View ref={page} style={[styles.page, !isFocused && hidden]}>
      {children}
    </View>
  );
}

/**
 * Pages open without animation on the web, so a double click's second click would hit the new page.
 */
function ignoreSecondClick(page: HTMLElement): () => void {
  const onClick = (click: MouseEvent) => (click.detail > 1 ? click.stopPropagation() : end());
  const end = () => page.removeEventListener('click', onClick, true);
  page.addEventListener('click', onClick, true);
  return end;
}

const hidden = { visibility: 'hidden' } as ViewStyle;

const styles = StyleSheet.create({ page: { flex: 1 } });
