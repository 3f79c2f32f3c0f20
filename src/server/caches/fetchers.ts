import { getField, notNull } from '@/core/records';
import { command } from '../commands/command';
import { runCallback } from '../socket/callbacks';
import { type AnswerCallback, isRefused, type ServerMessage } from '../socket/messages';

interface WithID {
  id: number;
}

interface Fetched {
  /** The field of the answer that holds the records. */
  records: string;
  /** What the command says beside the ids. */
  beside?: Record<string, unknown>;
  /** Brings an answer to the store whose records the store doesn't take by itself. */
  onAnswer?: (answer: ServerMessage) => void;
}

/** Who waits for the answer to one request. */
type Waiting = AnswerCallback[];

/** Hands over the answers of these requests when all have come. */
function whenAnswered(requests: Set<Waiting>, take: (answers: ServerMessage[]) => void): void {
  const answers: ServerMessage[] = [];
  if (requests.size === 0) take(answers);
  for (const waiting of requests) {
    waiting.push((answer) => {
      answers.push(answer);
      if (answers.length === requests.size) take(answers);
    });
  }
}

/**
 * Asks the server for records by their ids; they are in their cache before the callback runs. An id
 * that is under way isn't sent again: whoever asks for it meanwhile gets the same answer.
 */
export function fetcher(name: string, { records, beside, onAnswer }: Fetched) {
  const send = command(name, {
    fields: (ids: number[]) => ({ ...beside, id_array: ids }),
    onlyWhenOpen: true,
    onAnswer,
  });
  const underWay = new Map<number, Waiting>();

  const answerFor = (ids: Set<number>, answers: ServerMessage[]): ServerMessage =>
    answers.find(isRefused) ?? {
      ...answers.at(-1),
      [records]: answers
        .flatMap((answer) => getField<WithID[]>(answer, records, []))
        .filter(({ id }) => ids.has(id)),
    };

  return (wanted: number[], callback?: AnswerCallback): void => {
    const ids = new Set(wanted);
    const unsent = [...ids].filter((id) => !underWay.has(id));
    const waiting: Waiting = [];
    for (const id of unsent) underWay.set(id, waiting);

    const requests = new Set([...ids].map((id) => underWay.get(id)).filter(notNull));
    if (callback) {
      whenAnswered(requests, (answers) => runCallback(callback, answerFor(ids, answers)));
    }
    if (unsent.length === 0) return;
    // It answers in any case, so no id stays under way for ever.
    send(unsent, (answer) => {
      for (const id of unsent) underWay.delete(id);
      for (const take of waiting) take(answer);
    });
  };
}

export const getFeedItemsForIDs = fetcher('get_feed_items_for_ids', {
  records: 'feed_items',
  beside: { include_info: true },
});
export const getPodcastsForIDs = fetcher('get_podcasts_for_ids', { records: 'podcasts' });
export const getUserProfilesForIDs = fetcher('get_user_profiles_for_ids', {
  records: 'user_profiles',
});
export const getCommentsForIDs = fetcher('get_comments_for_ids', { records: 'feed_comments' });
export const getPodcastDiscussionsForIDs = fetcher('get_podcast_discussions_for_ids', {
  records: 'podcast_discussions',
});
export const getNotificationsForIDs = fetcher('get_notifications_for_ids', {
  records: 'notifications',
});
export const getRecommendationsForIDs = fetcher('get_recommendations_for_ids', {
  records: 'recommendations',
});

const episodes = 'get_podcast_episodes_for_ids';
const getEpisodes = fetcher(episodes, { records: 'episodes' });
const forceEpisodes = command(episodes, {
  fields: (ids: number[]) => ({ id_array: ids }),
  onlyWhenOpen: true,
});

/** Forced, it asks anew for ids that are under way too. */
export function getPodcastEpisodesForIDs(
  ids: number[],
  isForced = false,
  callback?: AnswerCallback,
): void {
  (isForced ? forceEpisodes : getEpisodes)(ids, callback);
}
