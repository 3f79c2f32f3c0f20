import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';

/**
 * On the web the navigator collapses covered pages to zero size, which resets the scroll position
 * of their lists. Pages below a transparent modal keep their size.
 */
export const layering = { presentation: 'transparentModal' } as const;

/** Hides a covered page, so that it is neither visible nor reachable by keyboard. */
export function PageLayer({ children }: { children: ReactNode }) {
  const isInFront = useIsFocused();
  const page = useRef<ViewInstance>(null);
  useEffect(() => {
    if (isInFront && page.current instanceof HTMLElement) return dropForeignClicks(page.current);
  }, [isInFront]);

  return (
    <View ref={page} style={[styles.page, !isInFront && hidden]}>
      {children}
    </View>
  );
}

/**
 * Pages open without animation on the web, so a double click's second click would hit the new page.
 */
function dropForeignClicks(page: HTMLElement): () => void {
  const look = (click: MouseEvent) => (click.detail > 1 ? click.stopPropagation() : end());
  const end = () => page.removeEventListener('click', look, true);
  page.addEventListener('click', look, true);
  return end;
}

const hidden = { visibility: 'hidden' } as ViewStyle;

const styles = StyleSheet.create({ page: { flex: 1 } });
