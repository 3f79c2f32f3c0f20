import type { Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { savedSlices, storeSignIn } from '../e2e/savedState';
import { button, openRoute } from '../e2e/steps';
import { median, report } from './report';

const episodesPerShow = 20;

/** The persisted slice for `count` finished downloads. */
function downloads(count: number): string {
  const shows: Record<number, Record<number, object>> = {};
  for (let index = 0; index < count; index++) {
    const [id, showID] = [1001 + index, 1 + Math.floor(index / episodesPerShow)];
    const episodeData = {
      id,
      title: `Episode ${id}`,
      description: '<p>What it is about, at some length.</p>'.repeat(20),
      podcast_data: { id: showID, title: `Show ${showID}` },
      downloadedAudio: `/documents/episodes/${id}.mp3`,
      image: `/documents/episode_images/${id}.png`,
    };
    shows[showID] = {
      ...shows[showID],
      [id]: { downloadURL: '', downloadCompleted: true, episodeData },
    };
  }
  return JSON.stringify(shows);
}

const rows = '[aria-label^="Play Episode"]';

/** Milliseconds from the press to the first frame with rows. */
const timeToOpen = (page: Page) =>
  button(page, 'View downloads').evaluate(async (link: HTMLElement, selector) => {
    const start = performance.now();
    link.click();
    while (!document.querySelector(selector)) await new Promise(requestAnimationFrame);
    return performance.now() - start;
  }, rows);

async function measure(page: Page, count: number) {
  // Leaves the app first, or it would overwrite the slice.
  await page.goto('/control/log');
  await savedSlices(page, { downloadedEpisodesDataCache: downloads(count) });
  await page.goto('/');
  await page.getByRole('tab').first().waitFor();
  await openRoute(page, 'Library');
  await page.waitForLoadState('networkidle');
  const time = await timeToOpen(page);
  // The list renders its off-screen rows after the visible ones.
  await page.waitForTimeout(500);
  return { time, rows: await page.locator(rows).count() };
}

test('a thousand downloads are as light as twenty', async ({ page, service }) => {
  await storeSignIn(page, service.address);
  await page.goto('/');
  await page.getByRole('tab').first().waitFor();

  const runs = [];
  for (let run = 0; run < 7; run++)
    runs.push({ few: await measure(page, 20), many: await measure(page, 1000) });
  report({
    what: 'Rows in the tree of 1,000 downloads, against 20',
    value: median(runs.map(({ few, many }) => many.rows / few.rows)),
    limit: 1.2,
  });
  report({
    what: 'Opening the page of 1,000 downloads, against 20',
    value: median(runs.map(({ many }) => many.time)) / median(runs.map(({ few }) => few.time)),
    limit: 2,
  });
});
