import { createContext, type ReactNode, useContext, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { FieldScroll, OnKeyboard } from '@/platform/keyboard';
import { useKeysHeight } from './SystemKeys';

interface Props {
  /** The fields, and all else that scrolls. */
  children?: ReactNode;
  /** Stays in view below them: the button. */
  foot?: ReactNode;
  /** Points kept in view below the line that is being written, for what is said about it. */
  room?: number;
  contentStyle?: StyleProp<ViewStyle>;
}

/** True inside a sheet, which rises with the keyboard as a whole. */
export const IsLifted = createContext(false);

/**
 * Fields that scroll, and a foot that doesn't; the field in use and the foot stay above the
 * keyboard. It is the last thing on its page or in its sheet.
 */
export function Form({ children, foot, room = 48, contentStyle }: Props) {
  const isLifted = useContext(IsLifted);
  const keysHeight = useKeysHeight();
  const [footHeight, setFootHeight] = useState(0);
  const scroll = {
    bounces: false,
    children,
    contentContainerStyle: [styles.content, contentStyle],
    // A button takes the first tap; one beside the controls closes the keyboard.
    keyboardShouldPersistTaps: 'handled',
  } as const;

  return isLifted ? (
    <>
      <ScrollView {...scroll} />
      {foot}
    </>
  ) : (
    <View style={styles.form}>
      <FieldScroll {...scroll} room={footHeight + room} />
      <OnKeyboard fromBottom={keysHeight}>
        <View
          onLayout={({ nativeEvent }) => setFootHeight(nativeEvent.layout.height)}
          style={styles.foot}
        >
          {foot}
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
