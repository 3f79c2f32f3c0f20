import { record, requestedList, type Shape } from '@/core/records/shapes';
import { unlessBlank } from '../commands/answers';
import { command, type Outcome } from '../commands/command';
import { ownPostsAmong, rememberChanges } from '../ownPosts/knownPosts';
import { dropRecords } from './entityCaches';
import {
  commentRecord,
  discussionRecord,
  episodeRecord,
  feedItemRecord,
  notificationRecord,
  podcastRecord,
  recommendationRecord,
  userProfileRecord,
} from './entityRecords';

interface Options<Entity> {
  /** Extra fields to send with the ids. */
  extraFields?: Record<string, unknown>;
  offlineAlert?: boolean;
  /** Updates what `processMessage` doesn't update by the `message_id` of the response. */
  onRecords?: (records: Entity[], ids: number[]) => void;
}

/** A command whose result is the records in `field` of the response. */
const recordsCommand = <Entity>(
  name: string,
  field: string,
  shape: Shape<Entity>,
  { extraFields, offlineAlert, onRecords }: Options<Entity> = {},
) => {
  const read = unlessBlank(record({ [field]: requestedList(shape) }));
  return command(name, {
    fields: (ids: number[]) => ({ ...extraFields, id_array: ids }),
    onlyWhenOpen: true,
    offlineAlert,
    answer: (message) => read(message)?.[field],
    onAnswer: onRecords && ((records, ids) => onRecords(records, ids)),
  });
};

/**
 * Creates a function that fetches records by id and caches them. An id that is already in flight
 * isn't requested again: its callers share the response.
 */
export function fetcher<Entity extends { id: number }>(
  name: string,
  field: string,
  shape: Shape<Entity>,
  options?: Options<Entity>,
) {
  const send = recordsCommand(name, field, shape, options);
  /** The request that each id in flight belongs to. */
  const requests = new Map<number, Promise<Outcome<Entity[]>>>();

  async function request(ids: number[]): Promise<Outcome<Entity[]>> {
    const outcome = await send.ask(ids);
    for (const id of ids) requests.delete(id);
    return outcome;
  }

  return async (wanted: number[]): Promise<Outcome<Entity[]>> => {
    const ids = new Set(wanted);
    const unrequested = [...ids].filter((id) => !requests.has(id));
    if (unrequested.length > 0) {
      const requested = request(unrequested);
      for (const id of unrequested) requests.set(id, requested);
    }
    const outcomes = await Promise.all(new Set([...ids].flatMap((id) => requests.get(id) ?? [])));
    if (!outcomes.every((outcome) => outcome.ok)) return { ok: false };
    return { ok: true, body: outcomes.flatMap(({ body }) => body).filter(({ id }) => ids.has(id)) };
  };
}

export const getFeedItemsForIDs = fetcher('get_feed_items_for_ids', 'feed_items', feedItemRecord, {
  extraFields: { include_info: true },
  onRecords: (posts) => rememberChanges(ownPostsAmong(posts)),
});
export const getPodcastsForIDs = fetcher('get_podcasts_for_ids', 'podcasts', podcastRecord);
export const getUserProfilesForIDs = fetcher(
  'get_user_profiles_for_ids',
  'user_profiles',
  userProfileRecord,
);
export const getCommentsForIDs = fetcher('get_comments_for_ids', 'feed_comments', commentRecord, {
  // The server leaves out the comments on a post that the user may no longer see.
  onRecords: (found, ids) => {
    const missing = new Set(ids);
    for (const { id } of found) missing.delete(id);
    dropRecords('commentsDataCache', ({ id }) => missing.has(id));
  },
});
export const getPodcastDiscussionsForIDs = fetcher(
  'get_podcast_discussions_for_ids',
  'podcast_discussions',
  discussionRecord,
);
export const getNotificationsForIDs = fetcher(
  'get_notifications_for_ids',
  'notifications',
  notificationRecord,
);
export const getRecommendationsForIDs = fetcher(
  'get_recommendations_for_ids',
  'recommendations',
  recommendationRecord,
);

const episodes = ['get_podcast_episodes_for_ids', 'episodes', episodeRecord] as const;
const getEpisodes = fetcher(...episodes);
const forceEpisodes = recordsCommand(...episodes);

/** With `isForced`, ids that are already in flight are requested again. */
export const getPodcastEpisodesForIDs = (ids: number[], isForced = false) =>
  isForced ? forceEpisodes.ask(ids) : getEpisodes(ids);
