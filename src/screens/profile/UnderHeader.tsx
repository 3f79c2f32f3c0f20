import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PullBackdrop } from '@/ui_kit/lists/PullBackdrop';
import type { Scrolling } from './views';

interface Props extends Scrolling {
  /** Applied to the whole area below the header. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Scrolls content that isn't a list together with the profile's header. */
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
