import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInsets } from '@/core/device/useInsets';
import { colours } from '@/core/theme';

/** The bottom safe-area inset: the height of Android's navigation bar or the home indicator. */
export const useBottomInset = () => useInsets().bottom;

/** Pads a page by the bottom safe-area inset. The navigator wraps every page in this. */
export function AboveBottomInset({ children }: { children: ReactNode }) {
  return <View style={[styles.page, { paddingBottom: useBottomInset() }]}>{children}</View>;
}

/** Render as a page's last child to colour the bottom inset below it, which is otherwise white. */
export function BelowPage({ colour }: { colour: string }) {
  const height = useBottomInset();
  return <View style={{ backgroundColor: colour, height, marginBottom: -height }} />;
}

const styles = StyleSheet.create({ page: { backgroundColor: colours.white, flex: 1 } });
