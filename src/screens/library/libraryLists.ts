import { withTimeout } from '@/core/requests/withTimeout';
import { type libraryItems, maxTiles } from '@/server/caches/libraryItems';
import type { Outcome } from '@/server/commands/command';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

export type SectionName = keyof typeof libraryItems;

/** The request for each section's ids. While offline, it waits for a connection. */
const requests: Record<SectionName, (count: number) => Promise<Outcome>> = {
  bookmarks: APIManager.getBookmarks.whenConnected,
  latestEpisodes: APIManager.getLatestEpisodeIDs.whenConnected,
  episodesToRate: APIManager.getEpisodesToReviewIDs.whenConnected,
  subscriptions: APIManager.getSubscibedPodcastIDs.whenConnected,
  continueListening: APIManager.getContinueListeningEpisodeIDs.whenConnected,
};

interface ListRequest {
  userID?: number;
  outcome: Promise<Outcome>;
  isAnswered: boolean;
}

/** The latest request for each list. Failed requests are removed. */
const latestRequests = new Map<string, ListRequest>();

function requestList(name: SectionName): Promise<Outcome> {
  // Without a connection, an earlier request may still be queued. Each visit would add another.
  const latest = latestRequests.get(name);
  if (latest && !latest.isAnswered && !APIManager.checkWebSocketConnected()) return latest.outcome;

  const outcome = requests[name](maxTiles);
  const request = { userID: APIManager.getLoggedInUserId(), outcome, isAnswered: false };
  latestRequests.set(name, request);
  outcome.then(({ ok }) => {
    request.isAnswered = true;
    if (!ok) latestRequests.delete(name);
  });
  return outcome;
}

export function refreshLibrary(): void {
  for (const name of Object.keys(requests)) requestList(name as SectionName);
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
  const outcome = isRequested ? latest.outcome : requestList(name);
  const isOnline = await AppManager.checkInternetIsConected(false);
  return (await withTimeout(isOnline ? placeholderTimeout : 0, outcome)).ok;
}
