import { AccessibilityInfo } from 'react-native';

let isReduced = false;

const follow = (next: boolean) => {
  isReduced = next;
};
AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

/** Whether the system asks for less motion. Asked when a movement begins. */
export const isMotionReduced = (): boolean => isReduced;
