import type { Page } from '@playwright/test';
import sharp from 'sharp';
import { expect, test } from '../fixtures';
import { exposeAudioElement, goToSecond, secondsPlayed } from '../sound';
import { openAs, openRoute } from '../steps';

const density = 1.5;
const phone = { width: 430, height: 880 };
/** One screen's size in the image, in pixels. */
const [width, height] = [phone.width * density, phone.height * density];
const gap = 48;
const corner = 44;
const backdrop = '#333333';

test.use({ viewport: phone, deviceScaleFactor: density });

/** A screenshot with rounded corners, taken once loading and animations have finished. */
async function screenOf(page: Page) {
  await expect(page.getByTestId('placeholder').filter({ visible: true })).toHaveCount(0);
  await page.waitForTimeout(2000);
  const outline = `<svg width="${width}" height="${height}"><rect width="100%" height="100%" rx="${corner}"/></svg>`;
  return sharp(await page.screenshot())
    .composite([{ input: Buffer.from(outline), blend: 'dest-in' }])
    .toBuffer();
}

test('five screens side by side', async ({ page, service }) => {
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'Search');
  const search = await screenOf(page);
  await openRoute(page, 'Feed');
  const feed = await screenOf(page);
  await openRoute(page, 'GroupPage');
  const group = await screenOf(page);
  await openRoute(page, 'PodcastDetailsPage');
  const show = await screenOf(page);

  await page
    .getByRole('button', { name: /^Play / })
    .first()
    .click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToSecond(page, 640);
  await page.getByRole('button', { name: /^Open the player/ }).click();
  const player = await screenOf(page);

  const screens = [feed, search, player, show, group];
  const leftOf = (place: number) => gap + place * (width + gap);
  const ground = { width: leftOf(screens.length), height: height + 2 * gap };
  await sharp({ create: { ...ground, channels: 3, background: backdrop } })
    .composite(screens.map((input, place) => ({ input, left: leftOf(place), top: gap })))
    .webp({ quality: 70 })
    .toFile('showcase.webp');
});
