import type { Page, Request } from '@playwright/test';
import { expect, test } from './fixtures';
import { savedSlices } from './savedState';
import { openShow, startAs } from './steps';

/** The download button of the n-th episode, in any of its three states. */
const download = (page: Page, place: number) =>
  page.getByRole('button', { name: /^(Download|Cancel download|Delete download)$/ }).nth(place);

test.beforeEach(async ({ page, service }) => {
  await startAs(page, service, 'dana');
  await openShow(page, 'Deep Kitchen');
});

test('a download is cancelled, cut off and started again', async ({ page }) => {
  const client = await page.context().newCDPSession(page);
  const limitSpeed = (downloadThroughput: number) =>
    client.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: 0,
      downloadThroughput,
      uploadThroughput: -1,
    });
  await limitSpeed(200_000);
  await download(page, 0).click();
  await download(page, 1).click();
  // The progress arc appears once some bytes have arrived.
  await expect(download(page, 0).locator('path')).toBeVisible();
  await download(page, 0).click();
  await expect(download(page, 0)).toHaveAccessibleName('Download');
  await expect(download(page, 1).locator('path')).toBeVisible();

  // Closes the app first: at full speed the download could finish before a reload.
  await page.goto('/control/log');
  await limitSpeed(-1);
  await page.goto('/');
  await openShow(page, 'Deep Kitchen');
  await expect(download(page, 1)).toHaveAccessibleName('Download');
  await download(page, 1).click();
  await expect(download(page, 1)).toHaveAccessibleName('Delete download');
});

test('a download is kept over a restart, and deleted', async ({ page }) => {
  await download(page, 1).click();
  await expect(download(page, 1)).toHaveAccessibleName('Delete download');
  await expect
    .poll(() => savedSlices(page, {}, 'downloadedEpisodesDataCache'))
    .toContain('"downloadCompleted":true');
  await page.reload();
  await openShow(page, 'Deep Kitchen');
  await expect(download(page, 1)).toHaveAccessibleName('Delete download');
  await download(page, 1).click();
  await expect(download(page, 1)).toHaveAccessibleName('Download');
});

test('a download that fails says why, and the next one comes in', async ({ page, service }) => {
  const alert = page.getByRole('alertdialog');
  await service.fault('/audio/', { status: 404, body: {} });
  await download(page, 0).click();
  await expect(alert).toContainText('Download failed, the episode is not available!');
  await alert.getByRole('button').click();
  await expect(download(page, 0)).toHaveAccessibleName('Download');

  // Throws the error that a browser throws when the disk is full.
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...file) {
      const isSound = file[0] instanceof Blob && file[0].type.startsWith('audio/');
      if (!isSound) return put.apply(this, file);
      IDBObjectStore.prototype.put = put;
      throw new DOMException('Failed to write blobs (IOError)', 'DataError');
    };
  });
  await download(page, 0).click();
  await expect(alert).toContainText('there is not enough free space on your device!');
  await alert.getByRole('button').click();
  await download(page, 0).click();
  await expect(download(page, 0)).toHaveAccessibleName('Delete download');
});

test('a hotel’s sign-in page is no download, and a silent host doesn’t hold the queue', async ({
  page,
}) => {
  const alert = page.getByRole('alertdialog');
  const signInPage = { contentType: 'text/html', body: 'Welcome! Please sign in.' };
  await page.route(/\/audio\//, (route) => route.fulfill(signInPage), { times: 1 });
  await download(page, 0).click();
  await expect(alert).toContainText('Download failed, the episode is not available!');
  await alert.getByRole('button').click();

  await page.clock.install();
  await page.route(/\/audio\//, () => {}, { times: 1 });
  await download(page, 0).click();
  await download(page, 1).click();
  await page.clock.runFor(61_000);
  await alert.getByRole('button').click();
  await expect(download(page, 0)).toHaveAccessibleName('Download');
  await expect(download(page, 1)).toHaveAccessibleName('Delete download');
});

test('a download has its title, show and picture while the websocket is down', async ({
  page,
  service,
}) => {
  await expect(download(page, 0)).toBeVisible();
  await service.control('sockets', { close: true, refuse: 60_000 });
  await download(page, 0).click();
  const saved = () => savedSlices(page, {}, 'downloadedEpisodesDataCache');
  await expect.poll(saved).toContain('"title":"Stock, and why it takes all day"');
  expect(await saved()).toContain('"title":"Deep Kitchen"');
  expect(await saved()).toContain('/documents/episode_images/');
});

test('a download plays offline, in a player that has all its icons', async ({ page, context }) => {
  await download(page, 0).click();
  await expect(download(page, 0)).toHaveAccessibleName('Delete download');
  const isLastPicture = (asked: Request) => asked.url().includes('Sleep_icon');
  const hasAllPictures = async () => (await page.requests()).some(isLastPicture);
  await expect.poll(hasAllPictures, { timeout: 30_000 }).toBe(true);
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Play Stock, and why it takes all day' }).click();
  await page.getByRole('alertdialog').getByRole('button').click();
  await page.getByRole('button', { name: /^Open the player/ }).click();
  const player = page.getByRole('dialog', { name: 'Player' });
  for (const name of ['Minimise the player', 'Pause', 'Back 15 seconds']) {
    const icon = player.getByRole('button', { name }).locator('img');
    await expect(icon).not.toHaveJSProperty('naturalWidth', 0);
  }
});
