import { dispatch } from '@/core/store';
import { links } from '@/platform/links';
import type { LinkReport } from '@/platform/links/types';
import type { DeepLinkData } from '@/server/caches/records';
import { updateBranchIOData } from '@/server/deepLinks';
import { setDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';

let isWatching = false;

/**
 * Keeps what opened links carry, for the rest of the run. A second call changes nothing: the link
 * that opened the app would come again, for somebody else.
 */
export function watchLinks(): void {
  if (isWatching) return;
  isWatching = true;

  links.watch(receiveLink);
}

/** Stores what a link carries, for the home shell to act on. */
export function receiveLink({ error, params }: LinkReport): void {
  const data: DeepLinkData = params;
  updateBranchIOData(data);
  if (error) return;

  const shared = data.custom_object;
  if (shared) dispatch(setDeepLinkingDetails(shared.share_type, shared.share_item_id));
  else if (data.share_type) dispatch(setDeepLinkingDetails(data.share_type));
}
