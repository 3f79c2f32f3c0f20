import type { Page } from '@playwright/test';
import type { Stop } from '../walk/stops';
import { expect, settle, test } from './fixtures';
import { button, openAs, openRoute, shown } from './steps';

/** Scrolls through the chart until `count` ranks have rendered, and returns their titles. */
async function readChart(page: Page, stop: Stop, count: number): Promise<string[]> {
  const titles: string[] = [];
  const readOn = async () => {
    const rows = await shown(page, stop).evaluate((root) => {
      const scroller = [...root.querySelectorAll('*')].findLast(
        (element) => getComputedStyle(element).overflowY === 'auto',
      );
      const texts = [...(scroller?.querySelectorAll('[role=button]') ?? [])].map((item) =>
        [...(item.parentElement?.querySelectorAll('div[dir]') ?? [])].map(
          (text) => text.textContent,
        ),
      );
      scroller?.scrollBy(0, 600);
      return texts;
    });
    for (const [place, title = ''] of rows) if (Number(place)) titles[Number(place) - 1] = title;
    return titles.filter(Boolean).length;
  };
  await expect.poll(readOn, { intervals: [100], timeout: 30_000 }).toBe(count);
  return titles;
}

/** Collects the titles in the chart responses, keyed by the query without its paging parameters. */
function watchAnswers(page: Page) {
  const charts = new Map<string, string[]>();
  page.on('response', async (response) => {
    const { pathname, searchParams: query } = new URL(response.url());
    if (!pathname.endsWith('-leaderboard') || query.get('limit') !== '20' || !response.ok()) return;
    const offset = Number(query.get('offset'));
    query.delete('offset');
    query.delete('limit');
    const titles = charts.get(String(query)) ?? [];
    charts.set(String(query), titles);
    const rows: { title: string }[] = await response.json().catch(() => []);
    for (const [index, { title }] of rows.entries()) titles[offset + index] = title;
  });
  return charts;
}

/**
 * Blocks the next request for a chart's second page: `asked` resolves when it is made, and `release`
 * releases it.
 */
async function holdSecondPage(page: Page) {
  const asked = Promise.withResolvers<void>();
  const free = Promise.withResolvers<void>();
  await page.route(
    /leaderboard.*offset=20/,
    async (route) => {
      asked.resolve();
      await free.promise;
      await route.continue();
    },
    { times: 1 },
  );
  return { asked: asked.promise, release: free.resolve };
}

const choose = async (page: Page, from: string, to: string) => {
  await button(page, from).click();
  await page.getByText(to, { exact: true }).click();
};

const changes = {
  'the period': {
    change: (page: Page) => choose(page, 'This week', 'This month'),
    stop: 'SonaveraTop100Page',
    query: 'period=month&indie=false',
    count: 100,
  },
  '"Indie only"': {
    change: (page: Page) => page.getByRole('switch', { name: 'Indie only' }).click(),
    stop: 'SonaveraTop100Page',
    query: 'period=week&indie=true',
    count: 100,
  },
  'the category': {
    change: (page: Page) => openRoute(page, 'SingleCategoryPage', { categoryKey: 'comedy' }),
    stop: 'SingleCategoryPage',
    query: 'period=week&category=comedy&indie=false',
    count: 47,
  },
} as const;

for (const [what, { change, stop, query, count }] of Object.entries(changes)) {
  test(`a chart is whole when ${what} changes while a page is under way`, async ({
    page,
    service,
  }) => {
    test.slow();
    const answered = watchAnswers(page);
    const second = await holdSecondPage(page);
    await openAs(page, service, 'dana', 'SonaveraTop100Page');
    await readChart(page, 'SonaveraTop100Page', 20);
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 2000);
    await second.asked;

    await change(page);
    await expect.poll(() => answered.get(query)?.length).toBe(20);
    second.release();
    const titles = await readChart(page, stop, count);
    expect(titles).toEqual(answered.get(query));
    expect(new Set(titles).size).toBe(count);
  });
}

test('a chart beneath another one has its own rows again when it is back', async ({
  page,
  service,
}) => {
  const answered = watchAnswers(page);
  await openAs(page, service, 'dana', 'SingleCategoryPage', { categoryKey: 'news' });
  const news = await readChart(page, 'SingleCategoryPage', 6);
  await openRoute(page, 'SonaveraTop100Page');
  await expect.poll(() => answered.has('period=week&indie=false')).toBe(true);
  await button(page, 'Back').click();
  await expect(shown(page, 'SingleCategoryPage').getByText(news[0] ?? '')).toBeVisible();
  expect(await readChart(page, 'SingleCategoryPage', 6)).toEqual(news);
});

test('a category opens in the period of its grid, and says when it can’t be loaded', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'TopShowsByCategoryPage');
  await choose(page, 'This week', 'All time');
  await service.fault('category=kids_family', 'drop', 9);
  await settle(page);
  await button(page, 'Kids & Family').click();
  await expect(page.getByRole('heading', { name: 'Kids & Family' })).toBeVisible();
  await expect(button(page, 'All time')).toBeVisible();
  await expect(page.getByText('The rankings could not be loaded.')).toBeVisible();

  await page.route(/category=kids_family/, (route) => route.fulfill({ json: [] }));
  await button(page, 'Try again').click();
  await expect(page.getByText('Please check back again later!')).toBeVisible();
  await button(page, 'Back').click();
  await expect(button(page, 'This week')).toBeVisible();
});

test('a leaderboard of people ends at 100; the own row leads to the Profile tab', async ({
  page,
  service,
}) => {
  test.slow();
  await openAs(page, service, 'dana', 'PeopleWithTheMostListensPage');
  const names = await readChart(page, 'PeopleWithTheMostListensPage', 100);
  expect(new Set(names).size).toBe(100);
  const offsets = (await service.log()).flatMap(
    ({ path }) => path?.match(/=listener&limit=20&offset=(\d+)/)?.[1] ?? [],
  );
  expect(offsets).toEqual(['0', '20', '40', '60', '80']);

  await openRoute(page, 'PeopleWithTheMostReviewsPage');
  await page.getByRole('button', { name: /^Dana Demo/ }).click();
  await expect(page.getByRole('tab', { name: 'Profile', selected: true })).toBeVisible();
});
