import { followStatuses } from '@/core/constants/server';
import type { Menu } from '@/core/dialogs/showMenu';
import { dispatch } from '@/core/store';
import { pinUnpinFeedItem, setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';
import type { FeedItem } from '@/state/feed/records';
import type { ShownPost } from '../post';
import { editPost, removeAsAdmin, removeMember, removeOwnPost, reportAuthor } from './postActions';
import { sharingOf } from './sharingOf';
import type { Author } from './useAuthor';

type Entry = Menu[number];

export const hideEntry = ({
  feed_item_id,
  is_hidden,
}: Pick<FeedItem, 'feed_item_id' | 'is_hidden'>): Entry => ({
  text: `${is_hidden ? 'Unhide' : 'Hide'} from others`,
  action: () => dispatch(setFeedItemPrivacy(feed_item_id, !is_hidden)),
});

const pinEntry = ({ feed_item_id, is_pinned_feed_item }: FeedItem, groupID: number): Entry => ({
  text: is_pinned_feed_item ? 'Unpin Post' : 'Pin post',
  action: () => dispatch(pinUnpinFeedItem(groupID, feed_item_id, !is_pinned_feed_item)),
});

/**
 * A post's menu entries. Empty for another member's group post, unless the user is a group admin.
 */
export function menuOf(shown: ShownPost, author: Author): Menu {
  const { post, navigation } = shown;
  const { group_id: groupID, is_group_admin } = post;
  const authorID = author.person.user_id;
  const sharing = sharingOf(post);
  const share = sharing ? [{ text: 'Share', action: sharing.shareLink }] : [];
  const pin = groupID !== null && is_group_admin ? [pinEntry(post, groupID)] : [];
  const ofAuthor = (...entries: Menu) => (author.isKnown ? entries : []);

  if (post.is_own_feed_item) {
    return [
      { text: 'Edit post', action: () => editPost(shown) },
      { text: 'Remove post', action: () => removeOwnPost(shown) },
      hideEntry(post),
      ...share,
      ...pin,
    ];
  }
  if (groupID === null) {
    const follow = author.status === followStatuses.notFollowing ? 'Follow' : 'Unfollow';
    return [
      ...ofAuthor(
        { text: 'Report', action: () => reportAuthor(authorID, navigation) },
        { text: follow, action: author.toggleFollow },
      ),
      ...share,
    ];
  }
  if (!is_group_admin) return [];
  return [
    { text: 'Remove post', action: () => removeAsAdmin(shown) },
    ...ofAuthor({ text: 'Remove member', action: () => removeMember(groupID, authorID) }),
    ...pin,
  ];
}
