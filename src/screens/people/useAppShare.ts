import { getState } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';

/** What a press on "Share" does: a second one opens no second sheet. */
export function useAppShare(): () => void {
  const { send } = useSending();
  return () =>
    send(async () => {
      // It says by itself when it fails.
      if (getState().userProfileData) await AppManager.shareAppLink();
      return { ok: true };
    });
}
