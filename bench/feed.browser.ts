import type { Locator } from '@playwright/test';
import { expect, test } from '../e2e/fixtures';
import { openAs } from '../e2e/steps';
import { report } from './report';

/** Scroll distance per frame, in points. At 60 fps this is faster than a fling. */
const stepPerFrame = 200;

/**
 * Scrolls until the `number`-th post of `ids` is visible, after jumping to the offset `from` if
 * given. Returns the milliseconds taken, the mounted cards per frame, and the number of blank
 * frames.
 */
const scrollTo = (list: Locator, ids: number[], number: number, from?: number) =>
  list.evaluate(
    async (element, [order, wanted, step, offset]) => {
      const scroller = [...element.querySelectorAll('*')].find(
        (inner) =>
          inner.scrollHeight > inner.clientHeight &&
          /auto|scroll/.test(getComputedStyle(inner).overflowY),
      );
      if (!scroller) throw new Error('Nothing scrolls');
      const numberOf = new Map(order.map((id, at) => [`post-${id}`, at + 1]));

      if (offset !== undefined) scroller.scrollTop = offset;
      const start = performance.now();
      const cardCounts: number[] = [];
      let empty = 0;
      let movedAt = start;
      for (let direction = 0; ; ) {
        const { top, bottom } = scroller.getBoundingClientRect();
        const cards = [...scroller.querySelectorAll<HTMLElement>('[role=article]')];
        const seen = cards
          .filter(
            (card) =>
              card.getBoundingClientRect().bottom > top &&
              card.getBoundingClientRect().top < bottom,
          )
          .map((card) => numberOf.get(card.dataset.testid ?? '') ?? 0);
        cardCounts.push(cards.length);
        if (seen.includes(wanted))
          return { time: performance.now() - start, cardCounts, empty, end: scroller.scrollTop };
        if (seen.length === 0) empty++;
        else direction = Math.sign(wanted - Math.min(...seen));
        const before = scroller.scrollTop;
        scroller.scrollTop += direction * step;
        if (scroller.scrollTop !== before) movedAt = performance.now();
        if (performance.now() - movedAt > 15_000) throw new Error(`It is stuck at ${seen}`);
        await new Promise(requestAnimationFrame);
      }
    },
    [ids, number, stepPerFrame, from] as const,
  );

const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length;

test('a feed of a thousand posts is as light as a short one', async ({ page, service }) => {
  test.setTimeout(600_000);
  const all = (await service.control('act', {
    as: 'dana',
    path: 'v2/feed/get-feed-items?feedLocation=feed_everyone&limit=1000&offset=0',
  })) as { feed_item_id: number }[];
  const ids = all.map(({ feed_item_id }) => feed_item_id);
  expect(ids).toHaveLength(1000);

  await openAs(page, service, 'dana', 'Feed');
  await page.getByRole('tab', { name: 'Everyone' }).click();
  const list = page.getByTestId('feed-list-feed_everyone');
  await list.getByRole('article').first().waitFor();

  // Loads the feed page by page, as a reader does.
  const to50 = await scrollTo(list, ids, 50);
  const to900 = await scrollTo(list, ids, 900);
  const to950 = await scrollTo(list, ids, 950);
  const to1000 = await scrollTo(list, ids, 1000);

  // Alternates the two runs and takes the best of each: other load on the machine only adds time.
  const hundredFrom = async (first: number, offset: number) => {
    await scrollTo(list, ids, first, offset);
    return (await scrollTo(list, ids, first + 99)).time;
  };
  const times = { first: [] as number[], last: [] as number[] };
  for (let run = 0; run < 3; run++) {
    times.first.push(await hundredFrom(1, 0));
    times.last.push(await hundredFrom(901, to900.end));
  }

  report({
    what: 'Cards in the tree after scrolling through 1,000 posts, against 50',
    value: mean(to1000.cardCounts) / mean(to50.cardCounts),
    limit: 1.2,
  });
  report({
    what: 'Scroll through the last hundred of 1,000 posts, against the first',
    value: Math.min(...times.last) / Math.min(...times.first),
    limit: 1.3,
  });
  report({
    what: 'Frames without a card on the screen, through 1,000 posts',
    value: [to50, to900, to950, to1000].reduce((sum, { empty }) => sum + empty, 0),
    limit: 0,
  });
});
