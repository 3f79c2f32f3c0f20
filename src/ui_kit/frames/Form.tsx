import { type ReactNode, useContext, useState } from 'react';
import {
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { AreFieldsLocked } from '@/core/text/Text';
import { colours } from '@/core/theme';
import { FieldScroll, OnKeyboard } from '@/platform/keyboard';
import { useBottomInset } from './BottomInset';
import { SheetState } from './SheetState';

interface Props {
  /** The fields and any other scrolling content. */
  children?: ReactNode;
  /** The footer, usually the button. It stays visible below the fields. */
  foot?: ReactNode;
  /** Points to keep visible below the line being edited, for its error message or count. */
  room?: number;
  contentStyle?: StyleProp<ViewStyle>;
  /** Locks the fields while the form is being sent. */
  isSending?: boolean;
}

/** Points below which a fixed footer would leave the fields no room, as in a split screen. */
const lowWindow = 480;

/**
 * Scrolling fields with a fixed footer; the focused field and the footer stay above the keyboard.
 * In a low window the footer scrolls with the fields. The form must be the last child of its page or
 * sheet.
 */
export function Form({ children, foot, room = 48, contentStyle, isSending = false }: Props) {
  // A sheet rises with the keyboard as a whole.
  const isInSheet = useContext(SheetState) !== undefined;
  const bottomInset = useBottomInset();
  const [footHeight, setFootHeight] = useState(0);
  const isLow = useWindowDimensions().height < lowWindow;
  const scroll = {
    bounces: false,
    children: (
      <>
        <AreFieldsLocked value={isSending}>{children}</AreFieldsLocked>
        {isLow && foot}
      </>
    ),
    contentContainerStyle: [styles.content, contentStyle],
    // A button gets the first tap; a tap outside the controls closes the keyboard.
    keyboardShouldPersistTaps: 'handled',
  } as const;

  return isInSheet ? (
    <>
      <ScrollView {...scroll} />
      {!isLow && foot}
    </>
  ) : (
    <View style={styles.form}>
      <FieldScroll {...scroll} room={footHeight + room} />
      <OnKeyboard fromBottom={bottomInset}>
        <View
          onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
          style={styles.foot}
        >
          {!isLow && foot}
        </View>
      </OnKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1 },
  content: { flexGrow: 1 },
  foot: { backgroundColor: colours.white },
});
