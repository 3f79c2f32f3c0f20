import { isOnline } from '@/core/device/connection';
import { dispatch } from '@/core/store';
import { links } from '@/platform/links';
import type { LinkReport } from '@/platform/links/types';
import type { DeepLinkData } from '@/server/caches/records';
import { updateBranchIOData } from '@/server/deepLinks';
import { isSessionOver } from '@/server/rest/connectToAPI';
import { logOutAndGotoLoginScreen } from '@/server/rest/signOut';
import { setDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';

let isWatching = false;

/** Stores the data of every deep link until the app exits. Safe to call again after a sign-out. */
export function watchLinks(): void {
  if (isWatching) return;
  isWatching = true;

  links.watch(async (report) => {
    // After a month away the next request signs the user out. The link then waits for the sign-in,
    // but only if it comes after the sign-out, which empties the store.
    if (isSessionOver() && (await isOnline())) await logOutAndGotoLoginScreen();
    receiveLink(report);
  });
}

/** Stores a deep link's data, for the home shell to act on. */
export function receiveLink({ error, params }: LinkReport): void {
  const data: DeepLinkData = params;
  updateBranchIOData(data);
  if (error) return;

  const shared = data.custom_object;
  if (shared) dispatch(setDeepLinkingDetails(shared.share_type, shared.share_item_id));
  else if (data.share_type) dispatch(setDeepLinkingDetails(data.share_type));
}
