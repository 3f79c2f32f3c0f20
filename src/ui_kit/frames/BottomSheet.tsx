import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Modal, StyleSheet, View } from 'react-native';
import { useWindow } from '@/core/device/topWindow';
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
import { IsLifted } from './Form';
import { Portal } from './Portal';
import { SafeAreaStrip } from './SafeAreaStrip';
import { SwipeHandle } from './SwipeHandle';

interface Props {
  visible: boolean;
  /** Asked for by a pull down, a touch outside, the back key, Escape and an opened link. */
  onClose: () => void;
  /** Takes the back key and Escape instead, for a sheet with pages of its own. */
  onBack?: () => void;
  /** As high as a sheet can be, whatever its content. */
  isFull?: boolean;
  /** What the sheet is about, for screen readers. */
  'aria-label'?: string;
  /** There only while the sheet is: what it holds begins anew each time. */
  children?: ReactNode;
}

/**
 * A sheet from the bottom of the screen, as high as its content. It rises with the keyboard, and lies
 * over everything but dialogs and toasts. It renders through a `Portal`, so the state of its text
 * fields belongs in its children.
 */
export function BottomSheet(props: Props) {
  const { visible, onClose, onBack = onClose, isFull = false, children } = props;
  // It is still there while it slides out.
  const [isThere, setThere] = useState(visible);
  if (visible && !isThere) setThere(true);
  const windowID = useWindow(visible);
  useCloseOnUncover(visible, onClose);

  useEffect(() => {
    if (isThere && !visible) Keyboard.dismiss();
  }, [isThere, visible]);

  return (
    <Portal>
      <Modal
        animationType="none"
        aria-label={props['aria-label']}
        navigationBarTranslucent
        // Android tells its back key to the topmost window alone.
        onRequestClose={() => {
          if (!backFromModal()) onBack();
        }}
        statusBarTranslucent
        transparent
        visible={isThere}
      >
        <DialogLayer windowID={windowID}>
          <Sheet isFull={isFull} isOpen={visible} onClose={onClose} onGone={() => setThere(false)}>
            <IsLifted value>{children}</IsLifted>
          </Sheet>
        </DialogLayer>
        <Toasts windowID={windowID} />
      </Modal>
    </Portal>
  );
}

/** An `onBack` for a sheet that the back key must not close, such as one with typed text. */
export const stayOpen = () => {};

/** Milliseconds that a closed sheet takes at most to slide out and give up its window. */
const leavingTime = 400;

/** To be awaited between closing a sheet and opening one of the system's: iOS would close both. */
export const sheetHasLeft = () => new Promise<void>((resolve) => setTimeout(resolve, leavingTime));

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
  // It must stay stretched to the window's width: else Yoga lets a ScrollView in it take all height.
  sheet: {
    backgroundColor: colours.white,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    flexShrink: 1,
    overflow: 'hidden',
    paddingTop: 12,
  },
});
