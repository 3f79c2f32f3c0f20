import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { colours } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { useAnimatedToggle } from './useAnimatedToggle';

interface Props {
  isActive?: boolean;
  /** Called with the new value. The switch moves only when `isActive` changes. */
  switchPressed?: (isActive: boolean) => void;
  'aria-label'?: string;
  testID?: string;

  // Not used by the app yet.

  style?: StyleProp<ViewStyle>;
}

export function ToggleSwitch({
  isActive = false,
  switchPressed,
  'aria-label': label,
  style,
  testID,
}: Props) {
  const progress = useAnimatedToggle(isActive, 90);
  const translateX = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [0, getPercentageWidth(5)],
  });

  return (
    <Touchable
      aria-checked={isActive}
      aria-label={label}
      onPress={() => switchPressed?.(!isActive)}
      role="switch"
      style={styles.touchArea}
      testID={testID}
    >
      <View style={[styles.switchContainer, isActive && styles.active, style]}>
        <View style={styles.knobContainer}>
          <Animated.View style={[styles.knob, { transform: [{ translateX }] }]} />
        </View>
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touchArea: { justifyContent: 'center', minHeight: 44 },
  switchContainer: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colours.playGrey,
    borderRadius: getPercentageWidth(4.3),
    width: getPercentageWidth(14.5),
  },
  active: { backgroundColor: colours.darkYellow },
  knobContainer: {
    height: getPercentageWidth(7),
    marginVertical: 3,
    width: getPercentageWidth(12),
  },
  knob: {
    backgroundColor: colours.white,
    borderRadius: getPercentageWidth(3.5),
    boxShadow: `0 1px 3px ${colours.black}40`,
    height: getPercentageWidth(7),
    width: getPercentageWidth(7),
  },
});
