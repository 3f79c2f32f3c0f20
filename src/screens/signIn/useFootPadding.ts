import { CorValues } from '@/core/theme';
import { useBottomInset } from '@/ui_kit/frames/BottomInset';

/** A page's bottom padding, in points. Smaller when the device has a bottom safe-area inset. */
export const useFootPadding = () =>
  useBottomInset() > 0 ? CorValues.padding : CorValues.doublePadding;
