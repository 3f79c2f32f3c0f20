import { getState } from '@/core/store';
import { shareAppLink } from '@/server/sharing';
import { useSending } from '@/ui_kit/buttons/useSending';

/** A press that invites others to the app: a second one opens no second sheet. */
export function useAppShare(): () => void {
  const { send } = useSending();
  return () =>
    send(async () => {
      // It says by itself when it fails.
      if (getState().userProfileData) await shareAppLink();
      return { ok: true };
    });
}
