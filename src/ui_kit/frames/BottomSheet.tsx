import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Modal, StyleSheet, View } from 'react-native';
import { useWindowID } from '@/core/device/topWindow';
import { useInsets } from '@/core/device/useInsets';
import { backFromModal, DialogLayer } from '@/core/dialogs/ModalHost';
import { PullDownView } from '@/core/dialogs/PullDownView';
import { Shade } from '@/core/dialogs/Shade';
import { useSlide } from '@/core/motion/useSlide';
import { useCloseOnUncover } from '@/core/navigation/uncover';
import { CorValues, colours } from '@/core/theme';
import { Toasts } from '@/core/toast';
import { unlessStrayTap } from '@/core/touch/doubleTap';
import { AboveKeyboard } from '@/platform/keyboard';
import { Portal } from './Portal';
import { SafeAreaStrip } from './SafeAreaStrip';
import { SheetState } from './SheetState';
import { SwipeHandle } from './SwipeHandle';

interface Props {
  visible: boolean;
  /** Called on a pull down, a tap outside, the back button, Escape, and when a link opens. */
  onClose: () => void;
  /** Handles the back button and Escape in place of `onClose`, for a multi-page sheet. */
  onBack?: () => void;
  /** Takes the maximum height, whatever the content. */
  isFull?: boolean;
  /** What the sheet is about, for screen readers. */
  'aria-label'?: string;
  /** Mounted only while the sheet is shown, so their state resets on each opening. */
  children?: ReactNode;
}

/**
 * A bottom sheet, as tall as its content. It rises with the keyboard, and covers everything but
 * dialogs and toasts. It renders through a `Portal`, so the state of its text fields belongs in its
 * children.
 */
export function BottomSheet(props: Props) {
  const { visible, onClose, onBack = onClose, isFull = false, children } = props;
  // The sheet stays mounted while it slides out.
  const [isMounted, setMounted] = useState(visible);
  if (visible && !isMounted) setMounted(true);
  const windowID = useWindowID(visible);
  useCloseOnUncover(visible, onClose);

  useEffect(() => {
    if (isMounted && !visible) Keyboard.dismiss();
  }, [isMounted, visible]);

  return (
    <Portal>
      <Modal
        animationType="none"
        aria-label={props['aria-label']}
        navigationBarTranslucent
        // Android sends the back button only to the topmost window.
        onRequestClose={() => {
          if (!backFromModal()) onBack();
        }}
        statusBarTranslucent
        transparent
        visible={isMounted}
      >
        <DialogLayer windowID={windowID}>
          <Sheet
            isFull={isFull}
            isOpen={visible}
            onClose={onClose}
            onGone={() => setMounted(false)}
          >
            <SheetState value={visible ? 'open' : 'closing'}>{children}</SheetState>
          </Sheet>
        </DialogLayer>
        <Toasts windowID={windowID} />
      </Modal>
    </Portal>
  );
}

/** An `onBack` for a sheet that the back button must not close, such as a form. */
export const stayOpen = () => {};

/** The longest that a closed sheet takes to slide out and dismiss its modal, in milliseconds. */
const exitTime = 400;

/** Await this between closing a sheet and opening a system sheet, or iOS would dismiss both. */
export const waitForSheetExit = () => new Promise<void>((resolve) => setTimeout(resolve, exitTime));

interface SheetProps {
  isOpen: boolean;
  isFull: boolean;
  onClose: () => void;
  onGone: () => void;
  children: ReactNode;
}

function Sheet({ isOpen, isFull, onClose, onGone, children }: SheetProps) {
  const { top, bottom } = useInsets();
  const [height, setHeight] = useState(0);
  const isMeasured = height > 0;
  const entrance = useSlide(isOpen, isMeasured, onGone);
  const slide = entrance.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View style={[styles.screen, { pointerEvents: isOpen ? 'auto' : 'none' }]}>
      <Shade entrance={entrance} />
      <AboveKeyboard spare={bottom}>
        <View
          onResponderRelease={unlessStrayTap(onClose)}
          onStartShouldSetResponder={() => true}
          style={[!isFull && styles.grows, { minHeight: top + CorValues.doublePadding }]}
          testID="beside-sheet"
        />
        <PullDownView
          onClose={onClose}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          slide={slide}
          style={[styles.sheet, isFull && styles.grows, { opacity: isMeasured ? 1 : 0 }]}
        >
          <SwipeHandle />
          {children}
          <SafeAreaStrip colour={colours.white} edge="bottom" />
        </PullDownView>
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  grows: { flexGrow: 1 },
  // Keep this stretched to the window's width, or Yoga lets a ScrollView inside take all height.
  sheet: {
    backgroundColor: colours.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    flexShrink: 1,
    overflow: 'hidden',
    paddingTop: 12,
  },
});
