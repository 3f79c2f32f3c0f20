import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useInsets } from '../device/useInsets';
import { useSlide } from '../motion/useSlide';
import { Text } from '../text/Text';
import { CorValues, colours, type TextStyleKey, textStyle } from '../theme';
import { unlessStrayTap } from '../touch/doubleTap';
import { Touchable } from '../touch/Touchable';
import { PullDownView } from './PullDownView';
import { Shade } from './Shade';

export interface CogMenuData {
  type?: 'ALERT' | 'TWO-OPT' | 'MENU' | '';
  menu?: { text: string; action?: () => void }[];
  setDisplayModal?: () => void;

  // Not used by the app yet.

  /** The text of an "ALERT" or "TWO-OPT" sheet. */
  alert?: string;
}

type SheetButton = [text: string, style: TextStyleKey];

const cancel: SheetButton[] = [['Cancel', 'large-semiBold-errorRed']];
const buttonsByType: Record<string, SheetButton[]> = {
  ALERT: [['OK', 'large-semiBold-black']],
  'TWO-OPT': [
    ['Email Admin', 'large-semiBold-errorRed'],
    ['Logout', 'large-semiBold-black'],
  ],
};

/** A sheet of actions at the bottom of the screen; every control closes it. */
export function CogMenuModal({
  type = '',
  alert = '',
  menu = [{ text: 'Empty Menu' }],
  setDisplayModal = () => {},
}: CogMenuData) {
  const entrance = useSlide();
  const choose = (action?: () => void) => {
    action?.();
    setDisplayModal();
  };
  const isMenu = !(type in buttonsByType);
  const message = alert || 'This is an Alert';
  // The sheet scrolls only when it is too tall; otherwise a drag anywhere pulls it down.
  const [height, setHeight] = useState(0);
  const [fullHeight, setFullHeight] = useState(0);

  const { top, bottom } = useInsets();
  const clearOfSystem = {
    paddingTop: top + CorValues.outerPadding,
    paddingBottom: Math.max(CorValues.doublePadding, bottom + CorValues.halfPadding),
  };

  const slideIn = entrance.interpolate({ inputRange: [0, 1], outputRange: [400, 0] });
  return (
    // A tap outside the controls closes the sheet too.
    <View
      onResponderRelease={unlessStrayTap(setDisplayModal)}
      onStartShouldSetResponder={() => true}
      style={[styles.screen, clearOfSystem, type === 'ALERT' && styles.centred]}
      testID="beside-menu"
    >
      <Shade entrance={entrance} />
      <PullDownView
        aria-label={isMenu ? 'Menu' : message}
        onClose={setDisplayModal}
        onTap={unlessStrayTap(setDisplayModal)}
        role="dialog"
        slide={slideIn}
        style={styles.sheet}
        testID="cog-menu"
      >
        <ScrollView
          onContentSizeChange={(_, content) => setFullHeight(content)}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          scrollEnabled={fullHeight > height + 1}
          style={styles.box}
        >
          {isMenu ? (
            menu.map(({ text, action }, index) => (
              <Touchable
                // biome-ignore lint/suspicious/noArrayIndexKey: two rows may have the same text
                key={index}
                onPress={() => choose(action)}
                role="button"
                style={({ pressed }) => [
                  styles.row,
                  index < menu.length - 1 && styles.hairline,
                  pressed && styles.pressed,
                ]}
              >
                <Text style={styles.text}>{text}</Text>
              </Touchable>
            ))
          ) : (
            <Text style={[styles.text, styles.alert]}>{message}</Text>
          )}
        </ScrollView>
        <View style={[styles.box, styles.buttons]}>
          {(buttonsByType[type] ?? cancel).map(([text, style]) => (
            <Touchable
              key={text}
              onPress={() => choose()}
              role="button"
              style={({ pressed }) => [styles.row, styles.button, pressed && styles.pressed]}
            >
              <Text style={textStyle(style)}>{text}</Text>
            </Touchable>
          ))}
        </View>
      </PullDownView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'flex-end',
    paddingHorizontal: CorValues.outerPadding,
  },
  sheet: { flexShrink: 1 },
  centred: { justifyContent: 'center' },
  box: {
    backgroundColor: colours.white,
    borderRadius: CorValues.borderRadiusPill,
    flexGrow: 0,
    flexShrink: 1,
    overflow: 'hidden',
  },
  row: { alignItems: 'center', justifyContent: 'center', minHeight: 54, padding: 14 },
  pressed: { backgroundColor: colours.backgroundGrey },
  hairline: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  text: { ...textStyle('large-light-black'), textAlign: 'center' },
  alert: { lineHeight: 22, padding: CorValues.onBoardingPadding },
  buttons: { flexDirection: 'row', flexShrink: 0, marginTop: CorValues.halfPadding },
  button: { flex: 1 },
});
