import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import type { UserType } from './pageTables';
import { SlideTransition } from './SlideTransition';

interface Props {
  numOfDots: number;
  /** The current dot, starting at 1. */
  progressIndex: number;
  prevProgressIndex: number;
  progressIcon: ImageRequireSource;
  userType: UserType;
  hideBackButton: boolean;
  onBackButtonPressed: () => void;
  /** Omit to hide "Skip". */
  onSkipPressed?: () => void;
}

/** Each dot is centred in a square cell as tall as the bar. */
const cell = CorValues.progressBarHeight;

/** The back button, the "Skip" link, and progress dots with an icon that slides along them. */
export function OnboardingProgressHeader({
  numOfDots,
  progressIndex,
  prevProgressIndex,
  progressIcon,
  userType,
  hideBackButton,
  onBackButtonPressed,
  onSkipPressed,
}: Props) {
  const dots = Array.from({ length: numOfDots }, (_, index) => index + 1);
  // When moving forward, the dot that the icon slides to stays unfilled.
  const lastFilled = prevProgressIndex < progressIndex ? progressIndex - 1 : progressIndex;
  const filled = {
    backgroundColor: userType === 'podcaster' ? colours.reviewBlue : colours.yellow,
  };

  return (
    <View style={sidePadding}>
      <View style={styles.top}>
        {!hideBackButton && (
          <PressArea
            aria-label="Back"
            hitSlop={7}
            onPress={onBackButtonPressed}
            style={styles.back}
          >
            <ScaledIcon maxHeight={20} source={images['final-images/onboarding/back-arrow.png']} />
          </PressArea>
        )}
        {onSkipPressed && (
          <PressArea hitSlop={7} onPress={onSkipPressed} style={styles.skip}>
            <Text style={styles.skipText}>Skip</Text>
          </PressArea>
        )}
      </View>
      <View
        accessible
        aria-label={`Step ${progressIndex} of ${numOfDots}`}
        role="img"
        style={styles.bar}
      >
        {dots.map((dot) => (
          <View key={dot} style={[styles.dot, dot <= lastFilled && filled]} />
        ))}
        <SlideTransition
          changeTrigger={progressIndex}
          customStyle={styles.icon}
          endValue={cell * (progressIndex - 1)}
          startValue={cell * (prevProgressIndex - 1)}
        >
          <ScaledIcon source={progressIcon} />
        </SlideTransition>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  top: { alignItems: 'center', flexDirection: 'row', height: 30 },
  back: { height: 30, justifyContent: 'center', width: 30 },
  skip: { marginLeft: 'auto' },
  skipText: { ...textStyle('extraLarge-bold-tabTextGrey'), lineHeight: 30 },
  bar: { flexDirection: 'row', height: cell, marginVertical: CorValues.onBoardingPadding },
  dot: {
    backgroundColor: colours.progressDotGrey,
    borderRadius: 3,
    height: 6,
    margin: 21,
    width: 6,
  },
  icon: { left: 0, position: 'absolute', top: 0 },
});
