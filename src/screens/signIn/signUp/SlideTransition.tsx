import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { onboardingAnimationDuration } from '@/core/constants/lists';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';

interface Props {
  /** It slides when it comes, and whenever this changes. */
  changeTrigger: unknown;
  /** Points to the right. */
  startValue: number;
  endValue: number;
  onEnd?: () => void;
  customStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const slideFor = (trigger: unknown) => ({ trigger, progress: new Animated.Value(0) });

/** Moves its content sideways. */
export function SlideTransition({
  changeTrigger,
  startValue,
  endValue,
  onEnd,
  customStyle,
  children,
}: Props) {
  // A value of its own for each slide: the last one's would show the new end for a frame.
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
