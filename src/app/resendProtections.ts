import { showAlert } from '@/core/dialogs/alerts';
import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { dispatch } from '@/core/store';
import { setHiddenFromFeed } from '@/player/ratingAndVisibility';
import type { Protection } from '@/server/caches/records';
import { blockUnblockUserWithUserID } from '@/server/commands/blocks';
import { updatePlaylist } from '@/server/commands/playlists';
import { leftProtections } from '@/server/protections';
import { setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';
import { changeGroupVisibility } from '@/state/groups/GroupsActionCreators';
import { setApproveFollowers } from '@/state/user/ownSettings';

const senders: Record<Protection['kind'], (id: number) => Promise<RequestResult>> = {
  post: (id) => dispatch(setFeedItemPrivacy(id, true, true)),
  'posts about episode': (id) => setHiddenFromFeed(id, true, true),
  account: () => setApproveFollowers(true, true),
  group: (group_id) => dispatch(changeGroupVisibility({ group_id, is_private: true }, true)),
  playlist: (id) => updatePlaylist(id, null, null, false),
  person: (id) => blockUnblockUserWithUserID(id),
};

/**
 * Sends what the user has hidden from others, if the app was closed before that was done. After a
 * failure the next connection repeats it, but a refusal is final.
 */
export async function resendProtections(): Promise<void> {
  const results = await Promise.all(leftProtections().map(({ kind, id }) => senders[kind](id)));
  if (results.some(isRefusal)) {
    showAlert('Something that you made private could not be saved. Please check it.');
  }
}
