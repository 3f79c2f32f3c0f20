import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';

/**
 * The navigator takes away the size of the pages below the top one, and lists that have no size forget
 * how far they are scrolled. Below a transparent page they keep it.
 */
export const layering = { presentation: 'transparentModal' } as const;

/** Hides a page that another lies on: nobody sees it, or reaches it by keyboard. */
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

/** Pages turn at once here, so the second half of a double click would hit the page that came up. */
function dropForeignClicks(page: HTMLElement): () => void {
  const look = (click: MouseEvent) => (click.detail > 1 ? click.stopPropagation() : end());
  const end = () => page.removeEventListener('click', look, true);
  page.addEventListener('click', look, true);
  return end;
}

const hidden = { visibility: 'hidden' } as ViewStyle;

const styles = StyleSheet.create({ page: { flex: 1 } });
