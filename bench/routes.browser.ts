import type { CDPSession, Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { openAs, openRoute, openRouteScript } from '../e2e/steps';
import { trafficOf } from '../e2e/traffic';
import { pageIDOf, type Stop, signedInStops } from '../walk/stops';
import { processorTimes } from './processorTime';
import { median, report } from './report';

const walks = 5;
const slowing = 4;

/** Every signed-in route but the Search tab, which the benchmark returns to after each. */
const stops = signedInStops.filter((stop) => pageIDOf(stop) !== pageIDOf('Search'));

/** A script that opens a route and sets marks around the time until its first frame has ended. */
const press = (page: Page, stop: Stop, mark: string) => `(async () => {
  performance.mark('${mark} from');
  ${openRouteScript(page, stop)};
  do await new Promise(requestAnimationFrame);
  while (!document.querySelector('[data-testid=${pageIDOf(stop)}]'));
  await scheduler.postTask(() => performance.mark('${mark} to'), { priority: 'user-blocking' });
})()`;

async function measureMemory(session: CDPSession) {
  await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const { jsEventListeners, nodes } = await session.send('Memory.getDOMCounters');
  return { Heap: usedSize, Listeners: jsEventListeners, Nodes: nodes };
}

test('every page comes soon, and leaves nothing behind', async ({ page, service }) => {
  test.setTimeout(900_000);
  const traffic = trafficOf(page);
  const session = await page.context().newCDPSession(page);
  await openAs(page, service, 'dana', 'Search');
  await traffic.untilIdle();

  const memory: Awaited<ReturnType<typeof measureMemory>>[] = [];
  const timeOf = await processorTimes(page, async () => {
    for (let walk = 0; walk < walks; walk++) {
      for (const stop of stops) {
        await session.send('Emulation.setCPUThrottlingRate', { rate: slowing });
        await page.evaluate(press(page, stop, `${stop} ${walk}`));
        await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
        await traffic.untilIdle();
        await openRoute(page, 'Search');
      }
      memory.push(await measureMemory(session));
    }
  });

  for (const what of ['Heap', 'Listeners', 'Nodes'] as const) {
    report({
      what: `${what} after ${walks} walks over all routes, against after one`,
      value: (memory.at(-1)?.[what] ?? Number.NaN) / (memory[0]?.[what] ?? Number.NaN),
      limit: 1.2,
    });
  }

  const presses = stops
    .map((stop) => ({
      stop,
      time: Math.min(...memory.map((_, walk) => timeOf(`${stop} ${walk}`))),
    }))
    .sort((a, b) => b.time - a.time);
  const times = presses.map(({ time }) => time);
  const slowest = presses.slice(0, 5).map(({ stop, time }) => `${stop} ${Math.round(time)}`);
  report({
    what:
      `A press to its page's first drawing, processor slowed ${slowing} times, best of ${walks}: ` +
      `the slowest against the median of ${Math.round(median(times))} ms (${slowest.join(', ')})`,
    value: Math.max(...times) / median(times),
    limit: 3,
  });
});
