import { notNull } from '@/core/records/emptiness';
import { record, requestedList, type Shape } from '@/core/records/shapes';
import { unlessBlank } from '../commands/answers';
import { command } from '../commands/command';
import { type Callback, type Outcome, operation, refused } from '../commands/operation';
import { followEvents } from '../followEvents';
import { ownPostsAmong } from '../ownPosts/arrivingPosts';
import { rememberChanges } from '../ownPosts/knownPosts';
import { runCallback } from '../socket/callbacks';
import {
  commentRecord,
  discussionRecord,
  type EpisodeRecord,
  episodeRecord,
  feedItemRecord,
  notificationRecord,
  podcastRecord,
  recommendationRecord,
  userProfileRecord,
} from './entityRecords';

interface Fetched<Entity> {
  /** Extra fields to send with the ids. */
  extraFields?: Record<string, unknown>;
  offlineAlert?: boolean;
  /**
   * Called with the ids being requested. May return a function that receives the fetched records.
   */
  onRequest?: (ids: number[]) => ((records: Entity[]) => void) | undefined;
  /**
   * Stores the records, for responses that `processMessage` doesn't store by their `message_id`.
   */
  store?: (records: Entity[]) => void;
}

/**
 * Calls `take` with all outcomes once every request has ended. A request is its list of callbacks.
 */
function whenAllEnded<Answer>(
  requests: Set<Callback<Answer>[]>,
  take: (outcomes: Outcome<Answer>[]) => void,
): void {
  const outcomes: Outcome<Answer>[] = [];
  if (requests.size === 0) take(outcomes);
  for (const waiting of requests) {
    waiting.push((outcome) => {
      outcomes.push(outcome);
      if (outcomes.length === requests.size) take(outcomes);
    });
  }
}

/** A command whose result is the records in `field` of the response. */
const recordsCommand = <Entity>(
  name: string,
  field: string,
  shape: Shape<Entity>,
  { extraFields, offlineAlert, store }: Fetched<Entity> = {},
) => {
  const read = unlessBlank(record({ [field]: requestedList(shape) }));
  return command(name, {
    fields: (ids: number[]) => ({ ...extraFields, id_array: ids }),
    onlyWhenOpen: true,
    offlineAlert,
    answer: (message) => read(message)?.[field],
    onAnswer: store && ((records) => store(records)),
  });
};

/**
 * Creates an operation that fetches records by id and caches them before the callback runs. An id
 * that is already in flight isn't requested again: its callers share the response.
 */
export function fetcher<Entity extends { id: number }>(
  name: string,
  field: string,
  shape: Shape<Entity>,
  options?: Fetched<Entity>,
) {
  const send = recordsCommand(name, field, shape, options);
  const inFlight = new Map<number, Callback<Entity[]>[]>();

  function outcomeFor(ids: Set<number>, outcomes: Outcome<Entity[]>[]): Outcome<Entity[]> {
    if (!outcomes.every((outcome) => outcome.ok)) return refused;
    return { ok: true, body: outcomes.flatMap(({ body }) => body).filter(({ id }) => ids.has(id)) };
  }

  return operation<[ids: number[]], Entity[]>(([wanted], callback) => {
    const ids = new Set(wanted);
    const unsent = [...ids].filter((id) => !inFlight.has(id));
    const waiting: Callback<Entity[]>[] = [];
    for (const id of unsent) inFlight.set(id, waiting);

    const requests = new Set([...ids].map((id) => inFlight.get(id)).filter(notNull));
    if (callback) {
      whenAllEnded(requests, (outcomes) => runCallback(callback, outcomeFor(ids, outcomes)));
    }
    if (unsent.length === 0) return;
    const onRecords = options?.onRequest?.(unsent);
    // The callback always runs, so no id stays in flight forever.
    send(unsent, (outcome) => {
      for (const id of unsent) inFlight.delete(id);
      if (outcome.ok) onRecords?.(outcome.body);
      for (const take of waiting) take(outcome);
    });
  });
}

export const getFeedItemsForIDs = fetcher('get_feed_items_for_ids', 'feed_items', feedItemRecord, {
  extraFields: { include_info: true },
  onRequest: () => (posts) => rememberChanges(ownPostsAmong(posts)),
});
export const getPodcastsForIDs = fetcher('get_podcasts_for_ids', 'podcasts', podcastRecord);
export const getUserProfilesForIDs = fetcher(
  'get_user_profiles_for_ids',
  'user_profiles',
  userProfileRecord,
  { onRequest: (ids) => void followEvents.profilesRequested(ids) },
);
export const getCommentsForIDs = fetcher('get_comments_for_ids', 'feed_comments', commentRecord);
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
export const getPodcastEpisodesForIDs = operation<
  [ids: number[], isForced?: boolean],
  EpisodeRecord[]
>(([ids, isForced], callback) => (isForced ? forceEpisodes : getEpisodes)(ids, callback));
