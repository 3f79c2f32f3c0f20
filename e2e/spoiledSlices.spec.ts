import { expect, test } from './fixtures';
import { savedSlices, storeSignIn } from './savedState';

const slices = [
  'app',
  'episodePlayer',
  'leaderboard',
  'notifications',
  'playlists',
  'userProfileData',
  'episodesDataCache',
  'downloadedEpisodesDataCache',
  'playedOfflineEpisodesDataCache',
  'notificationsIDCache',
  'notificationsMetaData',
  'topOfFeedStats',
  'branchIODataCache',
  'apiConnectionCount',
];

test('whatever the saved slices hold, the app starts and joins', async ({ page, service }) => {
  await storeSignIn(page, service.address);
  const joins = async () => (await service.commands('reset_badge_count')).length;

  await page.goto('/');
  await expect(page.getByRole('tab').first()).toBeVisible();

  for (const text of ['null', '[]', '{"1":{"2":null}}']) {
    // Leaves the app first, or it would overwrite the slices.
    await page.goto('/control/log');
    await savedSlices(page, Object.fromEntries(slices.map((key) => [key, text])));

    const before = await joins();
    await page.goto('/');
    await expect(page.getByRole('tab').first()).toBeVisible();
    await expect.poll(joins).toBeGreaterThan(before);
  }
});
