import { type ComponentProps, useState } from 'react';
import type { EditedReview } from '@/core/navigation/params';
import { pendingEdit } from '@/server/ownPosts/postRequests';
import * as AppManager from '@/services/AppManager';
import { Composer } from './Composer';

type Post = EditedReview['feedPostDetails'];

interface Props
  extends Pick<ComponentProps<typeof Composer>, 'navigation' | 'hasStars' | 'submit'> {
  /** The post as it was shown when the editor was opened. */
  post: Post;
}

/**
 * Edits one of the user's posts. Stays open until the save succeeds, so a failure loses no text.
 */
export function PostEditor({ post, navigation, ...composer }: Props) {
  // An earlier edit may still be on its way to the server, and to the card that opened this page.
  const [edit] = useState(() => pendingEdit(post.id));
  const stored = { text: post.review_text, mentions: post.tagged_user_data };
  return (
    <Composer
      {...composer}
      buttonText="Save changes"
      header="edit"
      navigation={navigation}
      onSent={() => AppManager.goBackPage(1, navigation)}
      rating={edit.stars ?? post.review_star_rating}
      start={edit.text === undefined ? stored : edit}
    />
  );
}
