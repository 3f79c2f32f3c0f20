import type { ReactNode } from 'react';
import { colours } from '@/core/theme';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';

interface Props {
  /** Without it there is no arrow. */
  onBack?: () => void;
  children: ReactNode;
}

/** What the three pages of a claim lie in. */
export const ClaimFrame = ({ onBack, children }: Props) => (
  <ScreenWrapper
    headerTitle="Claim your podcast"
    leftButton={onBack && { icon: images['final-images/onboarding/back-arrow.png'], func: onBack }}
    safeAreaBottomColor={colours.white}
  >
    {children}
  </ScreenWrapper>
);
