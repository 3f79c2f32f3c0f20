import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Animated, type HostInstance, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSlide } from '@/core/motion/useSlide';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { BelowPage } from '@/ui_kit/frames/BottomInset';
import { Portal } from '@/ui_kit/frames/Portal';
import { SafeAreaStrip } from '@/ui_kit/frames/SafeAreaStrip';
import { useOverlayKeys } from './useOverlayKeys';

interface Props {
  isOpen: boolean;
  /** Called on Android's back button and on Escape. */
  onClose: () => void;
  /** The button at the bottom of the page that opens the overlay, which slides up from there. */
  opener: RefObject<HostInstance | null>;
  navigation: NavigationHandle;
  children: ReactNode;
}

/**
 * An overlay that slides up to cover the whole page. It still belongs to that page: a new page
 * slides over it, and it is still open when the user comes back.
 *
 * It renders at the root of the page. Android delivers a native touch only to a view that lies
 * inside all of its parents, so as a child of the bar it would let touches through to the list
 * beneath.
 */
export function SlideUpOverlay({ isOpen, onClose, opener, navigation, children }: Props) {
  const [isMounted, setMounted] = useState(isOpen);
  if (isOpen && !isMounted) setMounted(true);
  return (
    isMounted && (
      <Portal coversPage={isOpen}>
        <SlidingView
          isOpen={isOpen}
          navigation={navigation}
          onClosed={() => setMounted(false)}
          onClose={onClose}
          opener={opener}
        >
          {children}
        </SlidingView>
      </Portal>
    )
  );
}

function SlidingView({
  isOpen,
  onClose,
  onClosed,
  opener,
  navigation,
  children,
}: Props & { onClosed: () => void }) {
  const { height } = useWindowDimensions();
  const [top, setTop] = useState<number | null>(null);
  const rise = useSlide(isOpen, top !== null, onClosed);
  const cover = useRef<HostInstance>(null);
  useOverlayKeys({ cover, opener, isOpen, goBack: onClose, navigation });

  // biome-ignore lint/correctness/useExhaustiveDependencies: `opener` moves when the window resizes
  useEffect(() => {
    opener.current?.measureInWindow((_, y) => setTop(y));
  }, [opener, height]);

  const opacity = rise.interpolate({ inputRange: [0, 0.3, 1], outputRange: [0, 1, 1] });
  const translateY = rise.interpolate({ inputRange: [0, 1], outputRange: [top ?? 0, 0] });
  return (
    <Animated.View
      aria-label="Player"
      ref={cover}
      role="dialog"
      style={[styles.cover, { opacity, transform: [{ translateY }] }]}
    >
      <SafeAreaStrip colour={colours.tabGrey} edge="top" />
      <View style={styles.content}>{children}</View>
      <BelowPage colour={colours.tabGrey} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colours.tabGrey },
  content: { flex: 1 },
});
