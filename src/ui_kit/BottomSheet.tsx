import { type ReactNode, useState } from 'react';
import { Animated, Modal, StyleSheet, View } from 'react-native';
import { Shade } from '@/core/dialogs/Shade';
import { usePullDown } from '@/core/dialogs/usePullDown';
import { useSlide } from '@/core/motion/useSlide';
import { colours } from '@/core/theme';
import { SafeAreaStrip } from './frames/SafeAreaStrip';
import { SwipeHandle } from './lists/SwipeHandle';

interface Props {
  visible: boolean;
  /** Asked for by a pull down, a touch outside, the back key and Escape. */
  onClose: () => void;
  /** What the sheet is about, for screen readers. */
  'aria-label'?: string;
  children?: ReactNode;
}

/** A sheet from the bottom of the screen, over everything, as high as its content. */
export function BottomSheet({ visible, onClose, children, ...named }: Props) {
  // It is still there while it slides out.
  const [isThere, setThere] = useState(visible);
  if (visible && !isThere) setThere(true);

  return (
    <Modal
      {...named}
      animationType="none"
      navigationBarTranslucent
      onRequestClose={onClose}
      statusBarTranslucent
      transparent
      visible={isThere}
    >
      <Sheet isOpen={visible} onClose={onClose} onGone={() => setThere(false)}>
        {children}
      </Sheet>
    </Modal>
  );
}

interface SheetProps {
  isOpen: boolean;
  onClose: () => void;
  onGone: () => void;
  children: ReactNode;
}

function Sheet({ isOpen, onClose, onGone, children }: SheetProps) {
  const [height, setHeight] = useState(0);
  const isMeasured = height > 0;
  const entrance = useSlide(isOpen, isMeasured, onGone);
  const { pulled, handlers } = usePullDown(onClose);
  const slide = entrance.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View style={[styles.screen, { pointerEvents: isOpen ? 'auto' : 'none' }]}>
      <Shade entrance={entrance} />
      <View
        onResponderRelease={onClose}
        onStartShouldSetResponder={() => true}
        style={StyleSheet.absoluteFill}
        testID="beside-sheet"
      />
      <Animated.View
        {...handlers}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[
          styles.sheet,
          { opacity: isMeasured ? 1 : 0, transform: [{ translateY: Animated.add(slide, pulled) }] },
        ]}
      >
        <SwipeHandle />
        {children}
        <SafeAreaStrip colour={colours.white} edge="bottom" />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    backgroundColor: colours.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    maxHeight: '92%',
    overflow: 'hidden',
    paddingTop: 12,
  },
});
