import { AccessibilityInfo } from 'react-native';

let isReduced = false;

const follow = (next: boolean) => {
  isReduced = next;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** The system's "reduce motion" setting. Read it when an animation starts. */
export const isMotionReduced = (): boolean => isReduced;
