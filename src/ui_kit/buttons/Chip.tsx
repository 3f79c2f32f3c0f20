import { useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { CommonStyles } from '../CommonStyles';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { useAnimatedToggle } from './useAnimatedToggle';

export type ChipLook = keyof typeof looks;

interface Props {
  title: string;
  look: ChipLook;
  isSelected?: boolean;
  onPress: () => void;

  // Not used by the app yet.

  /** Shows a cross. A press shrinks the chip away and then calls `onPress`. */
  removeOnPress?: boolean;
}

/** Milliseconds. */
const animationTime = 100;

/** A selectable or removable tag. */
export function Chip({ title, look, isSelected = false, removeOnPress = false, onPress }: Props) {
  const [isPressed, setIsPressed] = useState(false);
  const [isInvisible, setIsInvisible] = useState(false);
  const { box, text, fill, pressedScale } = looks[look];
  const pressScale = useAnimatedToggle(isPressed, animationTime).interpolate({
    inputRange: [0, 1],
    outputRange: [1, pressedScale],
  });
  const present = useAnimatedToggle(!isInvisible, animationTime);

  const vanish = () => {
    setIsInvisible(true);
    setTimeout(onPress, animationTime);
  };

  return (
    <Touchable
      aria-checked={removeOnPress ? undefined : isSelected}
      aria-label={removeOnPress ? `Remove ${title}` : title}
      disabled={isInvisible}
      onPress={removeOnPress ? vanish : onPress}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      role={removeOnPress ? 'button' : 'checkbox'}
      style={styles.area}
    >
      <Animated.View
        style={[
          box,
          isSelected && { backgroundColor: fill, borderColor: fill },
          { transform: [{ scale: pressScale }, { scale: present }] },
        ]}
      >
        {removeOnPress && (
          <AppImage source={images['final-images/feed_filter/close.png']} style={styles.cross} />
        )}
        <Text numberOfLines={1} style={[text, isSelected && styles.selected]}>
          {title}
        </Text>
      </Animated.View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { borderRadius: 24, maxWidth: '100%' },
  outlined: {
    alignItems: 'center',
    backgroundColor: colours.white,
    borderColor: colours.iconGrey,
    borderRadius: 20,
    flexDirection: 'row',
    margin: 4,
    paddingHorizontal: CorValues.padding,
  },
  cross: { ...CommonStyles.tagImage, marginLeft: 4 },
  selected: { color: colours.white },
});

const looks = {
  interest: {
    box: [styles.outlined, { borderColor: colours.darkIconGrey, borderWidth: 2, height: 40 }],
    text: textStyle('large-bold-darkIconGrey'),
    fill: colours.darkIconGrey,
    pressedScale: 0.95,
  },
  reviewTag: {
    box: [styles.outlined, { borderWidth: StyleSheet.hairlineWidth, height: 36 }],
    text: textStyle('small-regular-darkGrey'),
    fill: colours.darkGrey,
    pressedScale: 0.95,
  },
  filter: {
    box: CommonStyles.tag,
    text: [textStyle('extraSmall-regular-textBlack'), { paddingHorizontal: 8 }],
    fill: colours.darkGrey,
    pressedScale: 0.8,
  },
};
