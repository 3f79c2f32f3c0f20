import { CorValues } from '@/core/theme';
import { useKeysHeight } from '@/ui_kit/frames/SystemKeys';

/** Points below a page's last line; less where the system's own keys are below it. */
export const useFootPadding = () =>
  useKeysHeight() > 0 ? CorValues.padding : CorValues.doublePadding;
