import { getState } from '@/core/store';
import { shareAppLink } from '@/server/sharing';
import { useSending } from './useSending';

/** A press handler that shares an invitation to the app. A double press shares only once. */
export function useAppShare(): () => void {
  const { send } = useSending();
  return () =>
    send(async () => {
      // `shareAppLink` reports its own failures.
      if (getState().userProfileData) await shareAppLink();
      return { ok: true };
    });
}
