import type { IdTypePair } from '@/server/caches/entityRecords';
import type { Outcome } from '@/server/commands/operation';
import * as APIManager from '@/services/APIManager';
import { countBookmark } from '../countBookmark';

/**
 * The server only knows how to turn these over. A list that has stood for a while may hold what was
 * taken away on another page, and is then turned twice.
 */
async function turnOff<Answer>(
  turn: () => Promise<Outcome<Answer>>,
  isOn: (answer: Answer) => boolean | undefined,
): Promise<Outcome> {
  const outcome = await turn();
  return outcome.ok && isOn(outcome.body) ? turn() : outcome;
}

export function removeBookmark({ id, type }: IdTypePair): Promise<Outcome> {
  countBookmark(type);
  return turnOff(
    () => APIManager.addRemoveBookmarkWithItemID.ask(id, type),
    ({ bookmarked }) => bookmarked,
  );
}

export const unsubscribe = (podcastID: number) =>
  turnOff(
    () => APIManager.addRemoveSubscriptionWithPodcastID.ask(podcastID),
    ({ subscribed }) => subscribed,
  );

/** Without a connection it waits for one: what was played offline is forgotten at once in any case. */
export const stopListening = (episodeID: number) =>
  new Promise<Outcome>((resolve) =>
    APIManager.removeContinueListeningWithEpisodeID(episodeID, resolve),
  );
