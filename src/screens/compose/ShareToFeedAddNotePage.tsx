import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { itemOf } from '@/sharing/menuItem';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { showOwnStars } from '@/state/feed/rateEpisode';
import type { WireText } from '@/ui_kit/mentions/useMentionDraft';
import type { PageProps } from '../page';
import { Composer } from './Composer';
import { ItemPreview } from './ItemPreview';

/** Composes a post about an episode, a show or a list for the user's own feed. */
export function ShareToFeedAddNotePage({
  navigation,
  route: { params },
}: PageProps<'ShareToFeedAddNotePage'>) {
  const item = itemOf(params);
  const isEpisode = item?.type === 'episode';

  const post = async (draft: WireText, stars: number) => {
    const { commentText, taggedUsers } = draft.asListWithNames({ isNewPost: true });
    const reply = await dispatch(
      createFeedItem({
        linkedID: item?.id ?? null,
        linkedType: item?.type ?? 'None',
        text: commentText,
        stars,
        taggedUsers,
      }),
    );
    if (reply.ok && isEpisode) {
      // A post without stars keeps the user's existing rating.
      if (stars > 0) showOwnStars(item.id, stars);
      dispatch(getReviewsForEpisodePage(item.id));
    }
    return reply;
  };

  return (
    <Composer
      buttonText="Post to my feed"
      hasStars={isEpisode}
      header={params.fromPlayer ? 'review' : 'feed'}
      navigation={navigation}
      onSent={() => AppManager.goBackPage(1, navigation)}
      rating={params.userRating}
      submit={post}
    >
      <ItemPreview item={item} />
    </Composer>
  );
}
