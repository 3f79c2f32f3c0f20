import { type ComponentProps, useState } from 'react';
import type { EditedReview } from '@/core/navigation/params';
import { dispatch } from '@/core/store';
import { subjectOf } from '@/server/ownPosts/knownPosts';
import { pendingEdit } from '@/server/ownPosts/postRequests';
import * as AppManager from '@/services/AppManager';
import {
  editEpisodeReviewPost,
  getReviewsForEpisodePage,
} from '@/state/catalogue/EpisodeActionCreators';
import { editPodcastEpisodeReviewPost } from '@/state/catalogue/PodcastActionCreators';
import type { ListenerReview } from '@/state/catalogue/records';
import { editFeedItem } from '@/state/feed/FeedActionCreators';
import { showOwnStars } from '@/state/feed/rateEpisode';
import type { WireText } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { Composer } from './Composer';

/** Edits a feed post or a review. */
export function EditFeedPage({ navigation, route: { params } }: PageProps<'EditFeedPage'>) {
  const { feedPostDetails: post, feedLocation } = params;
  const { id, episodeID } = post;

  const showSaved = (saved: ListenerReview, stars: number) => {
    if (feedLocation === 'episode') dispatch(editEpisodeReviewPost(id, saved));
    else if (feedLocation === 'podcast') dispatch(editPodcastEpisodeReviewPost(id, saved));
    else if (feedLocation !== 'episode_page') return;

    if (!episodeID) return;
    if (stars > 0) showOwnStars(episodeID, stars);
    dispatch(getReviewsForEpisodePage(episodeID));
  };

  const save = (draft: WireText, stars: number) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    const onSaved = (saved: ListenerReview) => showSaved(saved, stars);
    return dispatch(editFeedItem(id, commentText, taggedUsers, feedLocation, stars, onSaved));
  };

  return (
    <PostEditor
      hasStars={post.itemType === 'episode'}
      navigation={navigation}
      post={post}
      submit={save}
    />
  );
}

/** Edits the text of a post, but not its rating. */
export function EditFeedPostPage({ navigation, route }: PageProps<'EditFeedPostPage'>) {
  const post = route.params.feedPostDetails;
  const save = (draft: WireText) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    return dispatch(editFeedItem(post.id, commentText, taggedUsers, null));
  };
  return <PostEditor navigation={navigation} post={post} submit={save} />;
}

interface Props
  extends Pick<ComponentProps<typeof Composer>, 'navigation' | 'hasStars' | 'submit'> {
  /** The post as it was shown when the editor was opened. */
  post: EditedReview['feedPostDetails'];
}

/**
 * Edits one of the user's posts. Stays open until the save succeeds, so a failure loses no text.
 */
export function PostEditor({ post, navigation, ...composer }: Props) {
  // An earlier edit may still be on its way to the server, and to the card that opened this page.
  const [edit] = useState(() => pendingEdit(post.id, subjectOf('episode', post.episodeID)));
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
