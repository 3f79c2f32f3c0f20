import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PullBackdrop } from '@/ui_kit/lists/PullBackdrop';
import type { Scrolling } from './views';

interface Props extends Scrolling {
  /** Of all the room below the header. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** What is no list scrolls with the header all the same. */
export const UnderHeader = ({ header, headerColour, onScroll, style, children }: Props) => (
  <ScrollView
    contentContainerStyle={styles.filling}
    onScroll={onScroll}
    scrollEventThrottle={16}
    showsVerticalScrollIndicator={false}
  >
    <PullBackdrop colour={headerColour} />
    {header}
    <View style={[styles.filling, style]}>{children}</View>
  </ScrollView>
);

const styles = StyleSheet.create({ filling: { flexGrow: 1 } });
