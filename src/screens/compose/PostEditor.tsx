import { type ComponentProps, useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { EditedReview } from '@/core/navigation/params';
import { pendingRequests } from '@/core/requests/changes';
import { colours } from '@/core/theme';
import { type PostChange, subjectOf } from '@/server/ownPosts/knownPosts';
import { collectPostChanges } from '@/server/ownPosts/postChanges';
import { subjectOfPost } from '@/server/ownPosts/postRequests';
import * as AppManager from '@/services/AppManager';
import { ComposeFrame } from './ComposeFrame';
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
  const changes = usePendingChanges(post);
  if (!changes) {
    return (
      <ComposeFrame header="edit" navigation={navigation}>
        <ActivityIndicator aria-label="Loading" color={colours.darkGrey} style={styles.spinner} />
      </ComposeFrame>
    );
  }

  const written = changes.findLast(({ text }) => text !== undefined);
  const rated = changes.findLast(({ stars }) => stars !== undefined);
  return (
    <Composer
      {...composer}
      buttonText="Save changes"
      header="edit"
      navigation={navigation}
      onSent={() => AppManager.goBackPage(1, navigation)}
      rating={rated?.stars ?? post.review_star_rating}
      start={written ?? { text: post.review_text, mentions: post.tagged_user_data }}
    />
  );
}

/**
 * Waits for pending requests that change the post's text or rating, and returns their changes.
 * Saving sends the whole post, so an editor that started without those changes would erase them.
 */
function usePendingChanges({ id, episodeID }: Post): PostChange[] | undefined {
  const [pending] = useState(() =>
    [subjectOfPost(id), subjectOf('episode', episodeID)].flatMap((subject) =>
      subject ? (pendingRequests(subject) ?? []) : [],
    ),
  );
  const [changes, setChanges] = useState<PostChange[] | undefined>(
    pending.length > 0 ? undefined : [],
  );
  useEffect(() => {
    if (pending.length === 0) return;
    const collected = collectPostChanges();
    Promise.all(pending).then(() => setChanges(collected().filter((change) => change.id === id)));
  }, [pending, id]);
  return changes;
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
