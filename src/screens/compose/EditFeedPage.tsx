import { goBackPage } from '@/core/navigation';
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
import { Composer } from './Composer';

/** Changes a post of a feed, or a review. It stays open until that is saved: a refusal costs no words. */
export function EditFeedPage({ navigation, route: { params } }: PageProps<'EditFeedPage'>) {
  const { feedPostDetails: post, feedLocation } = params;
  const { id, episodeID } = post;

  const showSaved = (saved: ListenerReview, stars: number) => {
    if (feedLocation === 'episode') dispatch(editEpisodeReviewPost(id, saved));
    else if (feedLocation === 'podcast') dispatch(editPodcastEpisodeReviewPost(id, saved));
    else if (feedLocation !== 'episode_page') return;

    if (!episodeID) return;
    dispatch(setCurrentEpisodeRating(episodeID, stars));
    dispatch(getReviewsForEpisodePage(episodeID));
  };

  const save = (draft: MentionDraft, stars: number) => {
    const { commentText, taggedUsers } = draft.asListWithNames();
    const onSaved = (saved: ListenerReview) => showSaved(saved, stars);
    return dispatch(editFeedItem(id, commentText, taggedUsers, feedLocation, stars, onSaved));
  };

  return (
    <Composer
      buttonText="Save changes"
      hasStars={post.itemType === 'episode'}
      header="edit"
      navigation={navigation}
      onSent={() => goBackPage(1, navigation)}
      rating={post.review_star_rating}
      start={{ text: post.review_text, mentions: post.tagged_user_data }}
      submit={save}
    />
  );
}
