import { CorValues } from '@/core/theme';
import { useKeysHeight } from '@/ui_kit/frames/SystemKeys';

/** A page's bottom padding, in points. Smaller when the device has a bottom safe-area inset. */
export const useFootPadding = () =>
  useKeysHeight() > 0 ? CorValues.padding : CorValues.doublePadding;
