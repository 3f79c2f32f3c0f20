import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { itemOf } from '@/sharing/menuItem';
import { outdatePosts } from '@/state/feed/changesElsewhere';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import type { WireText } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { Composer } from './Composer';
import { ItemPreview } from './ItemPreview';

/** Composes a post for the group chosen on the previous page. Sending closes both pages. */
export function GroupPostAddNotePage({
  navigation,
  route: { params },
}: PageProps<'GroupPostAddNotePage'>) {
  const item = itemOf(params);

  const post = (draft: WireText, stars: number) => {
    const { commentText, taggedUsers } = draft.asList();
    return dispatch(
      createFeedItem({
        linkedID: item?.id,
        linkedType: item?.type,
        text: commentText,
        stars,
        taggedUsers,
        mentions: draft.asListWithNames().taggedUsers,
        groupID: params.selectedItemID,
        // The group's page may be mounted further down the stack.
        onSuccess: () => dispatch(outdatePosts('particular_group', params.selectedItemID)),
      }),
    );
  };

  return (
    <Composer
      Button={NextButton}
      buttonText="Post to a group"
      hasStars={item?.type === 'episode'}
      header="groupPost"
      navigation={navigation}
      onSent={() => AppManager.goBackPage(2, navigation)}
      submit={post}
    >
      <ItemPreview item={item} />
    </Composer>
  );
}
