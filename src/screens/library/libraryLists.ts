import { withTimeout } from '@/core/requests/withTimeout';
import { type libraryItems, maxTiles } from '@/server/caches/libraryItems';
import type { Callback, Outcome } from '@/server/commands/operation';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

export type SectionName = keyof typeof libraryItems;

/** The request for each section's ids. While offline, a request waits for a connection. */
const operations: Record<SectionName, (callback: Callback) => void> = {
  bookmarks: (callback) => APIManager.getBookmarks(maxTiles, callback),
  latestEpisodes: (callback) => APIManager.getLatestEpisodeIDs(maxTiles, callback),
  episodesToRate: (callback) => APIManager.getEpisodesToReviewIDs(maxTiles, callback),
  subscriptions: (callback) => APIManager.getSubscibedPodcastIDs(maxTiles, callback),
  continueListening: (callback) => APIManager.getContinueListeningEpisodeIDs(maxTiles, callback),
};

/** The latest request for each list. Failed requests are removed. */
const latestRequests = new Map<string, { userID?: number; outcome: Promise<Outcome> }>();

function requestList(name: string, operation: (callback: Callback) => void): Promise<Outcome> {
  const outcome = new Promise<Outcome>(operation);
  latestRequests.set(name, { userID: APIManager.getLoggedInUserId(), outcome });
  outcome.then(({ ok }) => ok || latestRequests.delete(name));
  return outcome;
}

export function refreshLibrary(): void {
  for (const [name, operation] of Object.entries(operations)) requestList(name, operation);
}

/** Milliseconds that a section shows its placeholders. A list that arrives later is still shown. */
const placeholderTimeout = 10_000;

/**
 * Resolves to whether the list has loaded, since an empty list in the store may just not have
 * arrived yet. Requests the list if that hasn't been done for this user.
 */
export async function hasListLoaded(name: SectionName): Promise<boolean> {
  const latest = latestRequests.get(name);
  const isRequested = latest !== undefined && latest.userID === APIManager.getLoggedInUserId();
  const outcome = isRequested ? latest.outcome : requestList(name, operations[name]);
  const whileOnline = AppManager.checkInternetIsConected(false).then((isOnline) =>
    isOnline ? withTimeout(placeholderTimeout, outcome) : { ok: false },
  );
  return (await Promise.race([outcome, whileOnline])).ok;
}
