import { Animated, ScrollView, StyleSheet, View } from 'react-native';
import { useSlide } from '../motion/useSlide';
import { Text } from '../text/Text';
import { CorValues, colours, textStyle } from '../theme';
import { Touchable } from '../touch/Touchable';
import { Shade } from './Shade';

interface Option {
  message: string;
  action: () => void;
}

export interface CogOptionData {
  heading?: string;
  subHeading?: string;
  leftOption?: Option;
  /** The emphasised option. */
  rightOption?: Option;
  /** Shows only `rightOption`. */
  singleButton?: boolean;
}

/**
 * A dialog in the middle of the screen. It never closes by itself: an option's action must do that.
 */
export function CogOptionModal({
  heading = '',
  subHeading = '',
  leftOption,
  rightOption,
  singleButton = false,
}: CogOptionData) {
  const entrance = useSlide();
  const scale = entrance.interpolate({ inputRange: [0, 1], outputRange: [0.85, 1] });
  const options = [
    { option: singleButton ? undefined : leftOption, style: styles.left },
    { option: rightOption, style: styles.right },
  ].flatMap(({ option, style }) => (option ? [{ ...option, style }] : []));

  return (
    <View style={styles.screen}>
      <Shade entrance={entrance} />
      <Animated.View
        aria-label={`${heading} ${subHeading}`}
        role="alertdialog"
        style={[styles.card, { opacity: entrance, transform: [{ scale }] }]}
        testID="cog-option"
      >
        <ScrollView
          alwaysBounceVertical={false}
          contentContainerStyle={styles.texts}
          style={styles.scroll}
        >
          <Text style={styles.heading}>{heading}</Text>
          {subHeading ? <Text style={styles.subHeading}>{subHeading}</Text> : null}
        </ScrollView>
        {options.length > 0 && (
          <View style={styles.options}>
            {options.map(({ message, action, style }, index) => (
              <Touchable
                key={message}
                onPress={action}
                role="button"
                style={({ pressed }) => [
                  styles.option,
                  index > 0 && styles.apart,
                  pressed && styles.pressed,
                ]}
              >
                <Text style={style}>{message}</Text>
              </Touchable>
            ))}
          </View>
        )}
      </Animated.View>
    </View>
  );
}

const hairline = {
  borderColor: colours.sectionBorderColor,
  width: StyleSheet.hairlineWidth,
};

const styles = StyleSheet.create({
  screen: {
    alignItems: 'center',
    flex: 1,
    justifyContent: 'center',
    paddingBottom: '12%',
    paddingHorizontal: CorValues.doublePadding,
  },
  card: {
    backgroundColor: colours.white,
    borderRadius: CorValues.borderRadiusPill,
    // Long text scrolls, so that the options, the only way to close the dialog, stay visible.
    maxHeight: '85%',
    maxWidth: 400,
    overflow: 'hidden',
    width: '100%',
  },
  // On native, a growing ScrollView would stretch the card to its maximum height.
  scroll: { flexGrow: 0 },
  texts: { gap: 8, padding: CorValues.onBoardingPadding },
  heading: { ...textStyle('extraLarge-semiBold-headingBlack'), textAlign: 'center' },
  subHeading: { ...textStyle('large-regular-black'), lineHeight: 20, textAlign: 'center' },
  options: {
    borderColor: hairline.borderColor,
    borderTopWidth: hairline.width,
    flexDirection: 'row',
  },
  option: { alignItems: 'center', flex: 1, justifyContent: 'center', minHeight: 54, padding: 12 },
  apart: { borderColor: hairline.borderColor, borderLeftWidth: hairline.width },
  pressed: { backgroundColor: colours.backgroundGrey },
  left: { ...textStyle('extraLarge-semiBold-iconGrey'), textAlign: 'center' },
  right: { ...textStyle('extraLarge-semiBold-darkGrey'), textAlign: 'center' },
});
