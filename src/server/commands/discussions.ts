import { partial } from '@/core/records/shapes';
import { refreshRecords } from '../caches/arrivals';
import { changeRecord } from '../caches/entityCaches';
import { likeFields } from '../caches/entityRecords';
import { idPage, idsOrNone } from './answers';
import { command } from './command';
import { toggleLike } from './likes';

/** The discussion board of a show. */

const whileOpen = { offlineAlert: true, onlyWhenOpen: true } as const;

export const getDiscussionsForPodcastID = command('get_discussions_for_podcast_id', {
  ...whileOpen,
  fields: (podcastID: number, count: number | null = 10) => ({
    item_id: podcastID,
    result_count: count,
  }),
  answer: idPage('discussion_ids', idsOrNone),
  onAnswer: ({ discussion_ids }, podcastID) =>
    changeRecord('podcastsDataCache', podcastID, { discussion_ids }),
});

export const createDiscussionForPodcast = command('create_discussion_for_podcast', {
  ...whileOpen,
  fields: (
    podcastID: number,
    episodeID: number | null,
    parentDiscussionID: number | null,
    text: string,
    mentions: Record<string, number>,
  ) => ({
    podcast_id: podcastID,
    episode_id: episodeID,
    discussion: text,
    parent_discussion: parentDiscussionID,
    tagged_people: JSON.stringify(mentions),
  }),
  onAnswer: (_, podcastID) => getDiscussionsForPodcastID(podcastID),
});

export const deletePodcastDiscussionWithID = command('delete_podcast_discussion_with_id', {
  ...whileOpen,
  fields: (_podcastID: number, discussionID: number) => ({ item_id: discussionID }),
  onAnswer: (_, podcastID) => getDiscussionsForPodcastID(podcastID),
});

/** What isn't given stays as it is. */
export function updateLikeDataForPodcastDiscussions(
  discussionID: number,
  liked: boolean | undefined,
  likeCount: number | undefined,
): void {
  const like_data = { liked, like_count: likeCount && Math.max(0, likeCount) };
  refreshRecords('discussionsDataCache', [{ id: discussionID, like_data }]);
}

export const likeUnlikePodcastDiscussion = command('like_unlike_podcast_discussion', {
  offlineAlert: true,
  fields: (discussionID: number) => ({ item_id: discussionID }),
  answer: partial(likeFields),
  atOnce: (discussionID) => toggleLike('discussionsDataCache', discussionID),
  onAnswer: ({ liked, like_count }, discussionID) =>
    updateLikeDataForPodcastDiscussions(discussionID, liked, like_count),
});
