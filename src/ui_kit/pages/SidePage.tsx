import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInert } from './useInert';

interface Props {
  isOffScreen: boolean;
  /** A pop-up is open above the page, so screen readers must not reach it. */
  isCovered?: boolean;
  children: ReactNode;
}

/** One of several pages that stay mounted. Off screen, the keyboard's focus can't get into it. */
export const SidePage = ({ isOffScreen, isCovered = false, children }: Props) => (
  <View
    aria-hidden={isCovered}
    // Otherwise React Native would move all native views whenever the page is covered.
    collapsable={false}
    ref={useInert(isOffScreen || isCovered)}
    style={styles.page}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
