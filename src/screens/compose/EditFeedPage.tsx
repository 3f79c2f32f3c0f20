import { dispatch } from '@/core/store';
import {
  editEpisodeReviewPost,
  getReviewsForEpisodePage,
  setCurrentEpisodeRating,
} from '@/state/catalogue/EpisodeActionCreators';
import { editPodcastEpisodeReviewPost } from '@/state/catalogue/PodcastActionCreators';
import type { ListenerReview } from '@/state/catalogue/records';
import { editFeedItem } from '@/state/feed/FeedActionCreators';
import type { MentionDraft } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { PostEditor } from './PostEditor';

/** Edits a feed post or a review. */
export function EditFeedPage({ navigation, route: { params } }: PageProps<'EditFeedPage'>) {
  const { feedPostDetails: post, feedLocation } = params;
  const { id, episodeID } = post;

  const showSaved = (saved: ListenerReview, stars: number) => {
    if (feedLocation === 'episode') dispatch(editEpisodeReviewPost(id, saved));
    else if (feedLocation === 'podcast') dispatch(editPodcastEpisodeReviewPost(id, saved));
    else if (feedLocation !== 'episode_page') return;

    if (!episodeID) return;
    if (stars > 0) dispatch(setCurrentEpisodeRating(episodeID, stars));
    dispatch(getReviewsForEpisodePage(episodeID));
  };

  const save = (draft: MentionDraft, stars: number) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    const onSaved = (saved: ListenerReview) => showSaved(saved, stars);
    // Untouched stars aren't sent: those shown here may be older than the server's.
    const newStars = stars === (post.review_star_rating ?? 0) ? undefined : stars;
    return dispatch(editFeedItem(id, commentText, taggedUsers, feedLocation, newStars, onSaved));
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
