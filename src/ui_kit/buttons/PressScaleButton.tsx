import { useState } from 'react';
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { useAnimatedToggle } from './useAnimatedToggle';

interface Props {
  buttonTitle?: string;
  buttonOnPress?: () => void;
  buttonWidth?: DimensionValue;
  darkBackground?: boolean;

  // Not used by the app yet.

  customStyle?: StyleProp<ViewStyle>;
  customTextStyle?: StyleProp<TextStyle>;
}

/** A button that shrinks while pressed. */
export function PressScaleButton({
  buttonTitle = '',
  buttonOnPress,
  buttonWidth = CorValues.paddedFullWidth,
  darkBackground = true,
  customStyle,
  customTextStyle,
}: Props) {
  const [isPressed, setIsPressed] = useState(false);
  const progress = useAnimatedToggle(isPressed, 100);
  const scale = progress.interpolate({ inputRange: [0, 1], outputRange: [1, 0.9] });
  const scheme = darkBackground ? dark : light;

  return (
    <Touchable
      onPress={buttonOnPress}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      role="button"
      style={{ width: buttonWidth }}
    >
      <Animated.View
        style={[styles.buttonContainer, scheme.box, customStyle, { transform: [{ scale }] }]}
      >
        <Text style={[textStyle('extraLarge-bold-white'), scheme.title, customTextStyle]}>
          {buttonTitle}
        </Text>
      </Animated.View>
    </Touchable>
  );
}

const dark = StyleSheet.create({
  box: { backgroundColor: colours.darkGrey, borderColor: colours.darkGrey },
  title: { color: colours.white },
});

const light = StyleSheet.create({
  box: { backgroundColor: colours.white, borderColor: colours.tabTextGrey },
  title: { color: colours.darkGrey },
});

const styles = StyleSheet.create({
  buttonContainer: {
    alignItems: 'center',
    borderRadius: CorValues.doublePadding,
    borderWidth: 2,
    justifyContent: 'center',
    minHeight: 44,
    width: '100%',
  },
});
