import type { ReactNode } from 'react';
import { colours } from '@/core/theme';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';

interface Props {
  /** Omit to hide the back arrow. */
  onBack?: () => void;
  children: ReactNode;
}

/** Shared layout of the three pages for claiming a podcast. */
export const ClaimFrame = ({ onBack, children }: Props) => (
  <ScreenWrapper
    headerTitle="Claim your podcast"
    leftButton={onBack && { icon: images['final-images/onboarding/back-arrow.png'], func: onBack }}
    safeAreaBottomColor={colours.white}
  >
    {children}
  </ScreenWrapper>
);
