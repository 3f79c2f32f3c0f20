import { getAdjustedFontSize } from '../device/window';

/** Font sizes in points. */
export const sizes = {
  extraSmall: 12,
  small: 13,
  medium: 14,
  regular: 15,
  large: 16,
  extraLarge: 18,
  extraExtraLarge: 19,
  headingLarge: 22,
  username: 20,
  pillButtonTextSize: 20,
  titleSize: 18,
  tourSize: 20,
  notificationTitleSize: 24,
  plainHeaderTitle: 22,
  headerTitle: 24,
  onboardingDescription: 18,
  onboardingTitle: 30,
  adjustingMediumFontSize: getAdjustedFontSize(14),
  logo: 48,
  onBoardingTextSize: getAdjustedFontSize(25),
} as const;

/** The lighter weights are one step below their CSS names: `regular` is 300. */
export const weights = {
  extraLight: '100',
  light: '200',
  regular: '300',
  medium: '400',
  semiBold: '500',
  bold: '700',
  extraBold: '800',
  black: '900',
} as const;

export type WeightName = keyof typeof weights;

export const fonts = {
  extraLight: 'ProximaNova-Light',
  light: 'ProximaNova-Light',
  regular: 'ProximaNova-Regular',
  medium: 'ProximaNova-Semibold',
  semiBold: 'ProximaNova-Semibold',
  bold: 'ProximaNova-Bold',
  extraBold: 'ProximaNova-Black',
  black: 'ProximaNova-Black',
} as const satisfies Record<WeightName, string>;
