import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInert } from './useInert';

/** One of several pages that stay mounted. Off screen, the keyboard's focus can't get into it. */
export const SidePage = ({
  isOffScreen,
  children,
}: {
  isOffScreen: boolean;
  children: ReactNode;
}) => (
  <View ref={useInert(isOffScreen)} style={styles.page}>
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
