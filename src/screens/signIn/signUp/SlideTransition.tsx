import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { onboardingAnimationDuration } from '@/core/constants/lists';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';

interface Props {
  /** The animation runs on mount and whenever this value changes. */
  changeTrigger: unknown;
  /** The horizontal offset, in points. Positive is to the right. */
  startValue: number;
  endValue: number;
  onEnd?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const slideFor = (trigger: unknown) => ({ trigger, progress: new Animated.Value(0) });

/** Slides its children horizontally from `startValue` to `endValue`. */
export function SlideTransition({
  changeTrigger,
  startValue,
  endValue,
  onEnd,
  customStyle,
  children,
}: Props) {
  // Each slide gets a new `Animated.Value`. The previous one is still at 1, and would show the new
  // end position for a frame.
  const [{ trigger, progress }, setSlide] = useState(() => slideFor(changeTrigger));
  if (trigger !== changeTrigger) setSlide(slideFor(changeTrigger));

  const ended = useEffectEvent(() => onEnd?.());
  useEffect(() => {
    const duration = isMotionReduced() ? 0 : onboardingAnimationDuration;
    const slide = Animated.timing(progress, { toValue: 1, duration, useNativeDriver });
    slide.start(({ finished }) => finished && ended());
    return () => slide.stop();
  }, [progress]);

  const translateX = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [startValue, endValue],
  });
  return (
    <Animated.View style={[customStyle, { transform: [{ translateX }] }]}>{children}</Animated.View>
  );
}
