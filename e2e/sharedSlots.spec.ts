import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { episodeIDsOf, makeList } from './lists';
import { openAs, openRoute, shownButton, shownHeading } from './steps';

// Pages of one kind share a slot of the store, and can be stacked on top of each other.

/** The visible texts in the middle of the screen, each with its vertical position. */
const visibleTexts = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[dir=auto]')].flatMap((text) => {
      const { top } = text.getBoundingClientRect();
      const isSeen = text.checkVisibility({ visibilityProperty: true });
      return isSeen && top > 100 && top < 500 ? `${text.textContent} at ${Math.round(top)}` : [];
    }),
  );

async function scrollDown(page: Page) {
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, 20_000);
  await settle(page);
}

const stacks = [
  ['UserProfilePage', { userID: 2 }, { userID: 4 }, 'vieweeId=2&'],
  ['GroupPage', { groupID: 301 }, { groupID: 304 }, 'groupId=301&'],
  ['EpisodeDetailsPage', { episodeID: 1004 }, { episodeID: 1003 }, 'episodeId=1004'],
  [
    'FriendListensPage',
    { podcastID: 1, listenCount: 1 },
    { podcastID: 2, listenCount: 1 },
    'podcastId=1&',
  ],
] as const;

for (const [name, below, above, ofBelow] of stacks) {
  test(`${name} comes back from under another as it was left, and goes on paging`, async ({
    page,
    service,
  }) => {
    const offsets = async () =>
      (await service.requestsTo(ofBelow))
        .flatMap(({ path }) => /offset=(\d+)/.exec(path ?? '')?.[1] ?? [])
        .map(Number);
    await openAs(page, service, 'dana', name, below);
    await settle(page);
    await expect(async () => {
      await scrollDown(page);
      expect(Math.max(...(await offsets()))).toBeGreaterThan(0);
    }).toPass();
    const [left, asked] = [await visibleTexts(page), await offsets()];
    expect(left).not.toEqual([]);

    await openRoute(page, name, above);
    await settle(page);
    await shownButton(page, 'Back').click();
    await settle(page);
    expect(await visibleTexts(page)).toEqual(left);
    expect(await offsets()).toEqual(asked);

    await expect(async () => {
      await scrollDown(page);
      expect((await offsets()).at(-1)).toBeGreaterThan(Math.max(...asked));
    }).toPass();
  });
}

test('a show keeps its episodes when a second page of it closes, whichever answer is first', async ({
  page,
  service,
}) => {
  const show = { podcastID: 3 };
  await openAs(page, service, 'dana', 'PodcastDetailsPage', show);
  const episode = page.getByText('Salt before, salt after');
  await expect(episode).toBeVisible();
  await openRoute(page, 'PodcastDetailsPage', show);
  await expect(episode).toHaveCount(2);
  await settle(page);

  await service.fault('podcast/details', { delay: 500 });
  await shownButton(page, 'Back').click();
  await settle(page);
  await expect(episode).toBeVisible();
  await expect(page.getByText('The episodes could not be loaded.')).toBeHidden();
});

test('a late change of one list leaves the next list that is opened alone', async ({
  page,
  service,
}) => {
  const episode_id = (await episodeIDsOf(service, 3)).slice(0, 1);
  const [a, b] = [
    await makeList(service, 'List A', []),
    await makeList(service, 'List B', [{ episode_id }]),
  ];
  await openAs(page, service, 'dana', 'ListDetailsPage', { playlistID: a });
  const add = shownButton(page, /^Add: /).first();
  await expect(page.getByText("Episodes you've listened to")).toBeVisible();
  await settle(page);

  await service.fault('add_playlist_item_to_playlist', { delay: 1000 });
  await service.fault('get_playlists_for_ids', { delay: 2000 });
  await add.click();
  await page.getByRole('tab', { name: 'Library' }).filter({ visible: true }).click();
  await openRoute(page, 'ListDetailsPage', { playlistID: b });
  await expect(shownHeading(page, 'List B')).toBeVisible();
  await expect(page.getByText('This list could not be loaded.')).toBeHidden();
  await expect.poll(() => service.commands('add_playlist_item_to_playlist')).toHaveLength(1);
});
