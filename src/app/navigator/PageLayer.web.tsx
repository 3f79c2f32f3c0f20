import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

/**
 * The navigator takes away the size of the pages below the top one, and lists that have no size forget
 * how far they are scrolled. Below a transparent page they keep it.
 */
export const layering = { presentation: 'transparentModal' } as const;

/** Hides a page that another lies on: nobody sees it, or reaches it by keyboard. */
export const PageLayer = ({ children }: { children: ReactNode }) => (
  <View style={[styles.page, !useIsFocused() && hidden]}>{children}</View>
);

const hidden = { visibility: 'hidden' } as ViewStyle;

const styles = StyleSheet.create({ page: { flex: 1 } });
