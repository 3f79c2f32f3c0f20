import type { Locator } from '@playwright/test';
import { expect, test } from '../e2e/fixtures';
import { report } from './report';

const rows = 5000;
/** Scroll distance per frame, in points. At 60 fps this is faster than any fling. */
const stepPerFrame = 400;

/** Scrolls from end to end. Returns the milliseconds taken and the number of blank frames. */
const scrollThrough = (list: Locator, direction: 'down' | 'up') =>
  list.evaluate(
    async (element, step) => {
      const isScroller = ({ clientHeight, scrollHeight }: Element) =>
        clientHeight > 0 && scrollHeight > 2 * clientHeight;
      const scroller = [...element.querySelectorAll('*')].findLast(isScroller);
      if (!scroller) throw new Error('Nothing scrolls');

      const { left, top, height } = scroller.getBoundingClientRect();
      const names = (found: Element) => found.textContent?.match(/Listener \d/g)?.length ?? 0;
      const isRowAt = (share: number) => {
        let found = document.elementFromPoint(left + 100, top + height * share);
        while (found && names(found) === 0) found = found.parentElement;
        return found !== null && names(found) === 1;
      };

      const start = performance.now();
      let empty = 0;
      for (let before = -1; before !== scroller.scrollTop; ) {
        before = scroller.scrollTop;
        scroller.scrollTop += step;
        await new Promise(requestAnimationFrame);
        if (![0.2, 0.5, 0.8].some(isRowAt)) empty++;
      }
      return { time: performance.now() - start, empty };
    },
    direction === 'down' ? stepPerFrame : -stepPerFrame,
  );

test('a list of thousands is as light as a short one', async ({ page }) => {
  test.setTimeout(300_000);
  await page.goto('/kit?show=longLists');
  const list = (name: string) => page.getByRole('group', { name, exact: true });
  const mountedRows = async (name: string) => {
    const names = list(name).getByText(/^Listener \d+$/);
    await expect(names).not.toHaveCount(0);
    return names.count();
  };

  report({
    what: `Rows in the tree of a list of ${rows}, against one of 50`,
    value: (await mountedRows('5,000 rows')) / (await mountedRows('50 rows')),
    limit: 1.2,
  });

  await list('5,000 rows').scrollIntoViewIfNeeded();
  const down = await scrollThrough(list('5,000 rows'), 'down');
  const up = await scrollThrough(list('5,000 rows'), 'up');
  await list('5,000 plain texts').scrollIntoViewIfNeeded();
  const bare = await scrollThrough(list('5,000 plain texts'), 'down');
  report({
    what: `Scroll through ${rows} rows, against a bare list of plain texts`,
    value: down.time / bare.time,
    limit: 2,
  });
  report({
    what: 'Frames without a row on the screen, to the end and back',
    value: down.empty + up.empty,
    limit: 0,
  });
});
