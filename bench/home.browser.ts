import { execFileSync } from 'node:child_process';
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { storeSignIn } from '../e2e/savedState';
import { report, sumOfFasterHalf } from './report';

const runs = 20;

/** Builds the baseline client, which renders one text, and returns the path of its script. */
function buildOneText(): string {
  const folder = mkdtempSync(join(tmpdir(), 'sonavera-'));
  const script = join(folder, 'oneText.js');
  const options = ['--platform', 'web', '--dev', 'false', '--assets-dest', folder];
  const files = ['--entry-file', 'bench/oneText.tsx', '--bundle-output', script];
  execFileSync('expo', ['export:embed', ...options, ...files], { stdio: 'pipe' });
  return script;
}

/**
 * Milliseconds from navigation until the centre of the element matching `wanted` can be touched.
 */
async function start(page: Page, wanted: string): Promise<number> {
  await page.goto('/');
  const touchable = await page.waitForFunction((selector) => {
    const element = document.querySelector(selector);
    if (!element) return false;
    const { left, top, width, height } = element.getBoundingClientRect();
    const touched = document.elementFromPoint(left + width / 2, top + height / 2);
    return element.contains(touched) && performance.now();
  }, wanted);
  return Number(await touchable.jsonValue());
}

test('a start with a sign-in soon shows a tab', async ({ page, service }) => {
  const oneText = buildOneText();
  await storeSignIn(page, service.address);
  // Disables the cache: a cold start has no compiled code from the previous run.
  const session = await page.context().newCDPSession(page);
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });

  // Serves both scripts through the same route, so that they load equally fast.
  let script: string | null = null;
  await page.route(/\/index-\w+\.js$/, (route, request) =>
    route.fulfill({
      path: script ?? `${process.env.CLIENT_FOLDER}${new URL(request.url()).pathname}`,
    }),
  );

  const times = { tab: [] as number[], text: [] as number[] };
  for (let run = 0; run < runs; run++) {
    script = null;
    times.tab.push(await start(page, '[data-testid=user-profile-page]'));
    script = oneText;
    times.text.push(await start(page, '#root [dir]'));
  }
  report({
    what: 'Start to the first touchable tab, against a page that draws one text',
    value: sumOfFasterHalf(times.tab) / sumOfFasterHalf(times.text),
    limit: 2,
  });
});
