import { goBackPage } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { editFeedItem } from '@/state/feed/FeedActionCreators';
import { getGroupFeedList } from '@/state/groups/GroupsActionCreators';
import type { MentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { Composer } from './Composer';

/** Changes the text of a post, and leaves its stars alone. It stays open until that is saved. */
export function EditFeedPostPage({ navigation, route: { params } }: PageProps<'EditFeedPostPage'>) {
  const { feedPostDetails: post, groupID, pageNumber } = params;

  const save = async (draft: MentionDraft) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    const reply = await dispatch(editFeedItem(post.id, commentText, taggedUsers, null));
    if (reply.ok && groupID) dispatch(getGroupFeedList(groupID, pageNumber ?? 1, true));
    return reply;
  };

  return (
    <Composer
      buttonText="Save changes"
      header="edit"
      navigation={navigation}
      onSent={() => goBackPage(1, navigation)}
      start={{ text: post.review_text, mentions: post.tagged_user_data }}
      submit={save}
    />
  );
}
