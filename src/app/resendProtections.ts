import { dispatch } from '@/core/store';
import { setHiddenFromFeed } from '@/player/ratingAndVisibility';
import type { Protection } from '@/server/caches/records';
import { blockUnblockUserWithUserID } from '@/server/commands/blocks';
import { updatePlaylist } from '@/server/commands/playlists';
import { leftProtections } from '@/server/protections';
import { setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';
import { changeGroupVisibility } from '@/state/groups/GroupsActionCreators';
import { setApproveFollowers } from '@/state/user/ownSettings';

const senders: Record<Protection['kind'], (id: number) => unknown> = {
  post: (id) => dispatch(setFeedItemPrivacy(id, true)),
  'posts about episode': (id) => setHiddenFromFeed(id, true),
  account: () => setApproveFollowers(true),
  group: (group_id) => dispatch(changeGroupVisibility({ group_id, is_private: true })),
  playlist: (id) => updatePlaylist(id, null, null, false),
  person: (id) => blockUnblockUserWithUserID(id),
};

/** Sends what the user has hidden from others, if the app was closed before that was done. */
export function resendProtections(): void {
  for (const { kind, id } of leftProtections()) senders[kind](id);
}
