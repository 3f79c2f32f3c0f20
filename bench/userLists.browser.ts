import type { Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { episodeIDsOf, makeList } from '../e2e/lists';
import { openAs } from '../e2e/steps';
import { median, report } from './report';

const runs = 7;
const shows = 40;

interface Opened {
  /** Milliseconds until the first rows have rendered. */
  time: number;
  /** Mounted rows once the list has settled. */
  count: number;
}

async function open(page: Page, playlistID: number): Promise<Opened> {
  const rows = page.getByTestId('list-item');
  const time = await page.evaluate(async (id) => {
    const { openRoute } = window as unknown as { openRoute(name: string, params: object): void };
    const start = performance.now();
    openRoute('ListDetailsPage', { playlistID: id });
    do await new Promise(requestAnimationFrame);
    while (!document.querySelector('[data-testid="list-item"]'));
    return performance.now() - start;
  }, playlistID);
  await page.waitForTimeout(500);
  const count = await rows.count();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await rows.first().waitFor({ state: 'detached' });
  return { time, count };
}

test('a list of a thousand opens like one of twenty', async ({ page, service }) => {
  const ids: number[] = [];
  for (let show = 1; show <= shows; show++) {
    ids.push(...(await episodeIDsOf(service, show, 1000).catch(() => [])));
  }
  test.expect(ids.length).toBeGreaterThanOrEqual(1000);
  // Each list shows different episodes first, so that its first rows are never cached already.
  const listOf = (size: number, turn: number) => {
    const turned = [...ids.slice(turn * 60), ...ids.slice(0, turn * 60)];
    return makeList(service, `${size} items`, [{ episode_id: turned.slice(0, size).reverse() }]);
  };
  await openAs(page, service, 'omar', 'Search');
  await open(page, 501);

  const short: Opened[] = [];
  const long: Opened[] = [];
  for (let run = 0; run < runs; run++) {
    short.push(await open(page, await listOf(20, 2 * run)));
    long.push(await open(page, await listOf(1000, 2 * run + 1)));
  }
  const ratio = (figure: keyof Opened) =>
    median(long.map((one) => one[figure])) / median(short.map((one) => one[figure]));
  report({
    what: 'Rows in the tree of a user’s list of 1,000, against one of 20',
    value: ratio('count'),
    limit: 1.2,
  });
  report({
    what: 'Time to open a user’s list of 1,000, against one of 20',
    value: ratio('time'),
    limit: 2,
  });
});
