import '@/testing/phone';
import { isRecord } from '@/core/records/shapes';
import { settings } from '@/core/settings';
import { getState } from '@/core/store';
import { openNetwork } from '@/testing/network';
import { phone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { controlsOf, type DemoService, startDemoService } from '../../e2e/demoService';
import { cacheSlices } from './caches/cacheSlices';
import * as fetchers from './caches/fetchers';
import { getHostingPodcastsList, getUserProfileInfo } from './commands/account';
import { getBlockedUserIDs } from './commands/blocks';
import { getCommentIDsForFeedItem } from './commands/comments';
import { getDiscussionsForPodcastID } from './commands/discussions';
import { getAllReviewIDsForEpisode, getEpisodeInfo, getExistingReview } from './commands/episodes';
import { getFeedItemIDs } from './commands/feed';
import { searchUserWithUsernameOrEmail } from './commands/friendFinding';
import { getBookmarks, getLatestEpisodeIDs, getSubscibedPodcastIDs } from './commands/idLists';
import {
  getEpsiodeListenedDataForEpisodeID,
  getFriendsListenedForEpisodeID,
} from './commands/listeners';
import { getNotificationIDsList } from './commands/notifications';
import {
  getEpisodeAndShowIDsForPlaylist,
  getPlaylistForIDS,
  getPlaylistIDs,
} from './commands/playlists';
import { getRecommendationIDs } from './commands/recommendations';
import {
  getPodcastEpisodeIDs,
  getPodcastInfo,
  getRecommendedSharePodcastIDs,
  searchEpisodesAndPodcasts,
} from './commands/shows';
import { getPromotedUserIDs } from './commands/suggestions';
import { getTopOfFeedStats } from './commands/topOfFeed';
import { loginAndSaveData } from './rest/signIn';
import { logOutAndGotoLoginScreen } from './rest/signOut';
import { checkWebSocketConnected } from './socket/connection';

/** Runs the client against a demo service whose responses have missing and malformed fields. */

let service: DemoService;
let stopService: () => void;

beforeAll(async () => {
  openNetwork();
  const { address, stop } = await startDemoService();
  service = controlsOf(address);
  stopService = stop;
  settings.apiLink = `${address}/`;
  resetStore();
  await loginAndSaveData('dana@sonavera.example', 'sonavera-demo');
  while (!checkWebSocketConnected()) await new Promise((resolve) => setTimeout(resolve, 10));
});
afterAll(async () => {
  await logOutAndGotoLoginScreen();
  stopService();
});

const askForIDs = () =>
  Promise.all([
    getFeedItemIDs.ask('own'),
    getSubscibedPodcastIDs.ask(),
    getLatestEpisodeIDs.ask(),
    getPromotedUserIDs.ask(),
    getNotificationIDsList.ask(),
    getRecommendationIDs.ask(),
    getPlaylistIDs.ask(),
    getBookmarks.ask(),
    getBlockedUserIDs.ask(),
    getTopOfFeedStats.ask(null, null),
    getHostingPodcastsList.ask(),
    getRecommendedSharePodcastIDs.ask(),
    searchUserWithUsernameOrEmail.ask('a'),
    searchEpisodesAndPodcasts.ask(1, 'the', 'episodes', 50),
  ]);

function askForRecords(known: ReturnType<typeof getState>) {
  const [post = 0] = known.feedItemOwnIDsCache;
  const [episode = 0] = known.latestEpisodesIDCache;
  const [playlist = 0] = known.playlistsIDCache;
  return Promise.all([
    fetchers.getFeedItemsForIDs(known.feedItemOwnIDsCache),
    fetchers.getPodcastsForIDs(known.subscribedPodcastsIDCache),
    fetchers.getPodcastEpisodesForIDs(known.latestEpisodesIDCache),
    fetchers.getUserProfilesForIDs(known.influencerUsersIDCache),
    fetchers.getNotificationsForIDs(known.notificationsIDCache),
    fetchers.getRecommendationsForIDs(known.recommendationIDsCache),
    fetchers.getCommentsForIDs([1, 2, 3, 4, 5]),
    fetchers.getPodcastDiscussionsForIDs([1, 2, 3]),
    getPlaylistForIDS(known.playlistsIDCache),
    getUserProfileInfo.ask(known.userProfileData?.id),
    getCommentIDsForFeedItem.ask(post),
    getDiscussionsForPodcastID.ask(1),
    getPodcastInfo.ask(1),
    getPodcastEpisodeIDs.ask(1),
    getEpisodeInfo.ask(episode),
    getExistingReview.ask(episode, 'episode'),
    getAllReviewIDsForEpisode.ask(episode),
    getFriendsListenedForEpisodeID.ask(episode),
    getEpsiodeListenedDataForEpisodeID.ask(episode),
    getEpisodeAndShowIDsForPlaylist.ask(playlist),
  ]);
}

/** Fields that accept any value, or where null has a meaning. */
const free = /complete_data|latest_comment|review_data|listened_data|tagged_user_data/;

/** The paths of the fields that have disappeared or changed their type. */
function lost(before: unknown, after: unknown, path: string): string[] {
  if (before === undefined || free.test(path)) return [];
  if (Array.isArray(before)) return Array.isArray(after) && !after.includes(null) ? [] : [path];
  if (!isRecord(before)) return typeof before === typeof after ? [] : [path];
  if (!isRecord(after)) return [path];
  return Object.keys(before).flatMap((name) => lost(before[name], after[name], `${path}.${name}`));
}

/** Fields that the demo service sends and no shape declares. */
const unread =
  /\.(content_type|user|podcast|episode|playlist|group_data|bookmarked|bookmark_data)(\.|$)/;

const merged = [
  'feedItemDataCache',
  'episodesDataCache',
  'userProfileDataCache',
  'playlistsDataCache',
] as const;

test('complete responses are stored; malformed fields reach no slice and erase no cached field', async () => {
  const whole = [...(await askForIDs()), ...(await askForRecords(getState()))];
  expect(whole.map(({ ok }) => ok)).not.toContain(false);
  const known = getState();

  for (let seed = 1; seed <= 40; seed++) {
    await service.control('holes', { seed, oneIn: seed % 2 ? 16 : 4 });
    await Promise.all([askForIDs(), askForRecords(known)]);
    const now = getState();

    const gone = merged.flatMap((key) =>
      [...(known[key] ?? [])].flatMap((record) =>
        lost(record, now[key]?.get(record.id), `${key}.${record.id}`),
      ),
    );
    gone.push(...lost(known.userProfileData, now.userProfileData, 'own'));
    expect(gone.filter((path) => !unread.test(path))).toEqual([]);
    for (const [key, { start }] of Object.entries(cacheSlices)) {
      if (Array.isArray(start)) expect(now).toHaveProperty(key, expect.not.arrayContaining([null]));
    }
  }
  expect(phone.log.join('\n')).not.toMatch(/could not be applied|callback error/);
}, 60_000);
