import { dispatch } from '@/core/store';
import { editFeedItem } from '@/state/feed/FeedActionCreators';
import { getGroupFeedList } from '@/state/groups/GroupsActionCreators';
import type { MentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { PostEditor } from './PostEditor';

/** Edits the text of a post, but not its rating. */
export function EditFeedPostPage({ navigation, route: { params } }: PageProps<'EditFeedPostPage'>) {
  const { feedPostDetails: post, groupID, pageNumber } = params;

  const save = async (draft: MentionDraft) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    const reply = await dispatch(editFeedItem(post.id, commentText, taggedUsers, null));
    if (reply.ok && groupID) dispatch(getGroupFeedList(groupID, pageNumber ?? 1, true));
    return reply;
  };

  return <PostEditor navigation={navigation} post={post} submit={save} />;
}
