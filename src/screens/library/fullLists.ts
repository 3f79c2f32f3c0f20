import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { type RequestResult, succeedIfDone } from '@/core/requests/RequestResult';
import type { RootState } from '@/core/store';
import type { IdTypePair } from '@/server/caches/entityRecords';
import type { Outcome } from '@/server/commands/command';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { setBookmarkAndLog } from '@/state/library/bookmarks';
import type { LibraryMark } from '@/state/library/libraryReducer';
import { subscriptionTo } from '@/state/library/subscriptions';
import type { Entry, Row } from './entries';
import { openItem } from './open';

interface EntryPage {
  entries: Entry[];
  last_page?: boolean;
}

export interface FullList {
  heading: string;
  emptyHeading: string;
  /** Selects the entries to show until the first response. */
  startIn: (state: RootState) => Entry[];
  /** Puts entries that `startIn` selects later at the top. Only for a list that is loaded whole. */
  startsWithAdditions?: boolean;
  /** Requests the first `count` entries. */
  ask: (count: number) => Promise<Outcome<EntryPage>>;
  /** Requests this many entries once, without pagination. Other lists load ten more at a time. */
  singlePageSize?: number;
  /** Episodes played offline are listed first. So far there are none, because nothing saves them. */
  hasOfflineListens?: boolean;
  hasTabBar?: boolean;
  /** Overrides the default press action, which opens the page of the row's cached item. */
  open?: (row: Row, navigation: NavigationHandle) => void;
  /** If set, each row has a "Remove" button. */
  remove?: (row: Row) => Promise<RequestResult>;
  /** The bookmark or subscription behind a row. Removing it anywhere in the app removes the row. */
  markOf?: (item: IdTypePair) => LibraryMark;
}

/** The source of a list whose entries all have one type. */
function idsFrom<Answer extends { last_page?: boolean }>(
  type: Entry['type'],
  idsIn: (state: RootState) => number[],
  ask: (count: number) => Promise<Outcome<Answer>>,
  idsOf: (answer: Answer) => number[],
): Pick<FullList, 'startIn' | 'ask'> {
  const entriesOf = (ids: number[]) => ids.map((id) => ({ id, type }));
  return {
    startIn: (state) => entriesOf(idsIn(state)),
    ask: async (count) => {
      const outcome = await ask(count);
      if (!outcome.ok) return outcome;
      return { ok: true, body: { ...outcome.body, entries: entriesOf(idsOf(outcome.body)) } };
    },
  };
}

/** More entries than any list has. */
const allRows = 10_000;

export const fullLists = {
  continueListening: {
    heading: 'Continue listening',
    emptyHeading: "Episodes you haven't finished listening to will appear here",
    ...idsFrom(
      'episode',
      (state) => state.continueListeningEpisodesIDCache,
      APIManager.getContinueListeningEpisodeIDs.ask,
      (answer) => answer.episode_ids,
    ),
    singlePageSize: 10,
    hasOfflineListens: true,
    hasTabBar: true,
    remove: ({ entry }) => APIManager.removeContinueListeningWithEpisodeID(entry.id),
  },
  bookmarks: {
    heading: 'Bookmarks',
    emptyHeading: 'Podcasts you bookmark will appear here.',
    startIn: (state) => state.bookmarkedEpisodesIDCache,
    startsWithAdditions: true,
    ask: async (count) => {
      const outcome = await APIManager.getBookmarks.ask(count);
      return outcome.ok ? { ok: true, body: { entries: outcome.body.bookmarks } } : outcome;
    },
    singlePageSize: allRows,
    hasTabBar: true,
    markOf: (item) => item,
    remove: async ({ item }) => (item ? setBookmarkAndLog(item, false) : { ok: false }),
  },
  latestEpisodes: {
    heading: 'Latest Episodes',
    emptyHeading: 'Latest episodes from your subscribed shows will appear here.',
    ...idsFrom(
      'episode',
      (state) => state.latestEpisodesIDCache,
      APIManager.getLatestEpisodeIDs.ask,
      (answer) => answer.episode_ids,
    ),
    hasTabBar: true,
  },
  subscriptions: {
    heading: 'My Subscriptions',
    emptyHeading: 'The shows you subscribed to will appear here.',
    ...idsFrom(
      'podcast',
      (state) => state.subscribedPodcastsIDCache,
      APIManager.getSubscibedPodcastIDs.ask,
      (answer) => answer.podcast_ids,
    ),
    hasTabBar: true,
    markOf: ({ id }) => subscriptionTo(id),
    remove: ({ entry }) => APIManager.addRemoveSubscriptionWithPodcastID(entry.id, false),
  },
  recommendations: {
    heading: 'Friends recommend',
    emptyHeading: 'Podcasts your friends recommend will appear here.',
    ...idsFrom(
      'recommendation',
      (state) => state.recommendationIDsCache,
      APIManager.getRecommendationIDs.ask,
      (answer) => answer.recommendation_ids,
    ),
    open: ({ item }, navigation) => item && openItem(item, navigation),
    remove: ({ entry: { id } }) =>
      succeedIfDone(
        () => APIManager.deleteRecommendationWithID.ask(id),
        async () => {
          const left = await APIManager.getRecommendationIDs.ask(allRows);
          return left.ok && !left.body.recommendation_ids.includes(id);
        },
      ),
  },
  episodesToRate: {
    heading: 'EPISODES TO RATE',
    emptyHeading: 'No episodes to rate, listen to a podcast first.',
    ...idsFrom(
      'episode',
      (state) => state.episodesToReviewIDCache,
      APIManager.getEpisodesToReviewIDs.ask,
      (answer) => answer.episode_ids,
    ),
    open: ({ entry }, navigation) =>
      AppManager.gotoPage(navigablePages.reviewMain, { episodeID: entry.id }, false, navigation),
  },
  reviewed: {
    heading: 'REVIEWED EPISODES',
    emptyHeading: 'You have not yet reviewed any podcasts.',
    ...idsFrom(
      'review',
      (state) => state.reviewedEpisodesIDCache,
      APIManager.getReviewedEpisodeIDs.ask,
      (answer) => answer.feed_ids,
    ),
    open: ({ entry }, navigation) =>
      AppManager.gotoPage(navigablePages.reviewInfo, { feedItemID: entry.id }, false, navigation),
  },
} satisfies Record<string, FullList>;
