import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInsets } from '@/core/device/useInsets';
import { colours } from '@/core/theme';

/** Points that the system's own keys take at the bottom of the window. */
export const useKeysHeight = () => useInsets().bottom;

/** Ends a page above Android's navigation keys and the home indicator. The navigator has it around each. */
export function AboveSystemKeys({ children }: { children: ReactNode }) {
  return <View style={[styles.page, { paddingBottom: useKeysHeight() }]}>{children}</View>;
}

/** For the end of a page: gives the room below it, which is white, the colour of what ends there. */
export function BelowPage({ colour }: { colour: string }) {
  const height = useKeysHeight();
  return <View style={{ backgroundColor: colour, height, marginBottom: -height }} />;
}

const styles = StyleSheet.create({ page: { backgroundColor: colours.white, flex: 1 } });
