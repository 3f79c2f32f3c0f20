/*
 * Keeps a show's cached list of discussion ids in step with the server by loading it again.
 * Creating or deleting a discussion doesn't edit the list: success sends a new request, whose
 * answer replaces `discussion_ids`. These requests fail without an open socket instead of being
 * queued, while likes go through the helpers shared with comments.
 */
import { changeRecord } from '../caches/entityCaches';
import { idPage } from './answers';
import { command } from './command';
import { likeCommand, updateLikeData } from './likes';

/** Commands for the discussion board of a show. */

export const likeUnlikePodcastDiscussion = likeCommand(
  'like_unlike_podcast_discussion',
  'discussionsDataCache',
);

// Not used by the app yet.

const whileOpen = { offlineAlert: true, onlyWhenOpen: true } as const;

export const getDiscussionsForPodcastID = command('get_discussions_for_podcast_id', {
  ...whileOpen,
  // The default applies only if `count` is left out; null is sent as null.
  fields: (podcastID: number, count: number | null = 10) => ({
    item_id: podcastID,
    result_count: count,
  }),
  answer: idPage('discussion_ids'),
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
  // The show's id isn't sent. It is a parameter because `onAnswer` gets the same arguments and
  // needs it for the reload.
  fields: (_podcastID: number, discussionID: number) => ({ item_id: discussionID }),
  onAnswer: (_, podcastID) => getDiscussionsForPodcastID(podcastID),
});

export const updateLikeDataForPodcastDiscussions = (
  discussionID: number,
  liked: boolean | undefined,
  likeCount: number | undefined,
) => updateLikeData('discussionsDataCache', discussionID, liked, likeCount);
