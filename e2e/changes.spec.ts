import { isDeepStrictEqual } from 'node:util';
import { expect, type Locator, type Page } from '@playwright/test';
import { type Change, chooseWords, type Situation, words } from './changeKinds';
import { changes } from './changes';
import type { DemoService } from './demoService';
import { type App, test } from './sharedApp';
import { doubleTap, openRoute, shown } from './steps';

/** The pages keep the browser busy, and so do the other tests. */
const { poll } = expect.configure({ timeout: 10_000 });

/** Plays a situation, and returns the state that has to come of it. */
type Play = (app: App, change: Change, before: unknown) => Promise<unknown>;

const rendered = (page: Page) =>
  page.evaluate(
    () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))),
  );

/** Whether a spinner says that the wish is on its way. */
async function isBusy(control: Locator) {
  const spinners = control.page().locator('[role=progressbar]:not([aria-valuenow])');
  if ((await spinners.filter({ visible: true }).count()) > 0) return true;
  return (await control.isVisible()) && (await control.getAttribute('aria-busy')) === 'true';
}

const tap = async (page: Page, change: Change, wish = words[0]) =>
  (await change.prepare(page, wish)).click();

/** Taps, while the service keeps the requests waiting. */
async function tapSlowly({ page, service }: App, change: Change, before: unknown) {
  for (const name of change.sends(before)) await service.hold(name);
  const control = await change.prepare(page, words[0]);
  await control.click();
  await rendered(page);
  return control;
}

/** Returns a function that waits until one more of these writes has arrived. */
async function nextArrival(service: DemoService, names: string[]) {
  const arrivals = async () =>
    (await service.log()).filter(({ path = '', message }) =>
      names.some((name) => path.includes(name) || message?.command === name),
    ).length;
  const before = await arrivals();
  return () => poll(arrivals).toBeGreaterThan(before);
}

/** Whether the app shows an alert or a toast. */
async function hasNotice(page: Page) {
  if (await page.getByRole('alertdialog').isVisible()) return true;
  // A toast that has gone is still there, above the screen.
  const tops = page
    .getByTestId('toast')
    .evaluateAll((all) => all.map((toast) => toast.getBoundingClientRect().top));
  return (await tops).some((top) => top > 0);
}

/** Whether there is one in time. */
const seesNotice = (page: Page) =>
  poll(() => hasNotice(page))
    .toBe(true)
    .then(
      () => true,
      () => false,
    );

async function closeNotice(page: Page) {
  const alert = page.getByRole('alertdialog');
  if (await alert.isVisible()) await alert.getByRole('button').first().click();
  else await page.getByTestId('toast').getByRole('button', { name: 'Close' }).press('Enter');
}

/** Fails both a REST request and a command. */
const refusal = { status: 400, body: { detail: { user_msg: 'Not now.' }, message_id: 0 } };

/** The next request fails. The user has to be told, unless the app repeats it successfully. */
const failing =
  (answer: 'drop' | typeof refusal): Play =>
  async ({ page, service, traffic }, change, before) => {
    const names = change.sends(before);
    for (const name of names) await service.fault(name, answer);
    const arrived = await nextArrival(service, names);
    await tap(page, change);
    // Looks from now on: a toast may be gone before the traffic ends.
    const isTold = seesNotice(page);
    await arrived();
    if (answer === 'drop') {
      await page.context().setOffline(true);
      await page.context().setOffline(false);
      traffic.closed();
    }
    await traffic.untilIdle();
    const after = await change.read(service);
    if (isDeepStrictEqual(after, before)) {
      expect(await isTold, 'The failure is told').toBe(true);
      await closeNotice(page);
    }
    return after;
  };

const situations: Record<Situation, Play> = {
  'slow, then the opposite': async (app, change, before) => {
    const { page, service, traffic } = app;
    const first = await tapSlowly(app, change, before);
    const once = change.next(before, words[0]);
    if (!change.edit) {
      const isSeen = async () => (await isBusy(first)) || change.shows(page, once);
      await poll(isSeen, 'The screen shows the wish').toBe(true);
    }
    const second = await change.prepare(page, words[1]);
    const isIgnored = await isBusy(second);
    await second.click();
    await service.control('release');
    const twice = change.next(once, words[1]);
    // Behind a spinner a tap needn't count, so the user may tap again afterwards.
    if (isIgnored) {
      await traffic.untilIdle();
      if (!isDeepStrictEqual(await change.read(service), twice)) await second.click();
    }
    return twice;
  },

  'slow, then the editor again': async (app, change, before) => {
    await tapSlowly(app, change, before);
    const wish = change.next(before, words[0]);
    await poll(() => change.edit?.(app.page), 'The editor has the wish').toBe(wish);
    return wish;
  },

  'double tap': async ({ page, traffic }, change, before) => {
    await doubleTap(await change.prepare(page, words[0]), traffic.untilIdle);
    return change.isSwitch ? before : change.next(before, words[0]);
  },

  'slow double tap': async ({ page, service }, change, before) => {
    for (const name of change.sends(before)) await service.hold(name);
    await doubleTap(await change.prepare(page, words[0]), () => rendered(page));
    return change.next(before, words[0]);
  },

  'Back before the answer': async (app, change, before) => {
    const { page, service, traffic } = app;
    await tapSlowly(app, change, before);
    await change.close?.(page);
    await openRoute(page, 'Search');
    await service.control('release');
    await traffic.untilIdle();
    await change.reopen(page);
    await traffic.untilIdle();
    return change.next(before, words[0]);
  },

  'connection lost': failing('drop'),
  refused: failing(refusal),

  'response lost': async ({ page, service, traffic }, change, before) => {
    const names = change.sends(before);
    for (const name of names) await service.fault(name, 'lose');
    const arrived = await nextArrival(service, names);
    await tap(page, change);
    await arrived();
    await service.control('sockets', { close: true });
    await traffic.untilIdle();
    expect(await hasNotice(page), 'A failure is told').toBe(false);
    return change.next(before, words[0]);
  },

  restart: async ({ page, service, traffic }, change, before) => {
    if (before === change.protects) {
      await tap(page, change);
      await traffic.untilIdle();
    }
    const unprotected = await change.read(service);
    for (const name of change.sends(unprotected)) await service.hold(name);
    const arrived = await nextArrival(service, change.sends(unprotected));
    await tap(page, change);
    await arrived();
    await page.reload();
    await shown(page, 'Search').waitFor({ timeout: 10_000 });
    // The first request is still held, so only a repeated one can have been accepted.
    await poll(() => change.read(service), 'It is sent again').toBe(change.protects);
    await change.reopen(page);
    return change.protects;
  },
};

/** Whether a change can get into a situation. */
const applies = (situation: Situation, { isSwitch, isNew, isFinal, edit, protects }: Change) =>
  ({
    'slow, then the opposite': !isFinal,
    'slow, then the editor again': edit !== undefined,
    'double tap': true,
    // For a switch, this is the same as the first situation.
    'slow double tap': !isSwitch,
    'Back before the answer': true,
    'connection lost': true,
    refused: true,
    'response lost': isNew === true,
    restart: protects !== undefined,
  })[situation];

for (const [name, change] of Object.entries<Change>(changes)) {
  for (const [situation, play] of Object.entries(situations) as [Situation, Play][]) {
    if (!applies(situation, change)) continue;

    test(`${name}: ${situation}`, async ({ app }) => {
      const { page, service, traffic } = app;
      page.setDefaultTimeout(10_000);
      chooseWords();
      // A lost connection may be told a second time, after its test.
      while (await page.getByRole('alertdialog').isVisible()) await closeNotice(page);
      await change.open(page, service);
      const before = await change.read(service);
      await poll(() => change.shows(page, before), 'The page shows the state').toBe(true);

      const wanted = await play(app, change, before);
      await service.control('release');
      await traffic.untilIdle();
      await poll(() => change.read(service), 'The server has the last wish').toEqual(wanted);
      // Some pages close by themselves.
      await change.close?.(page);
      if (!(await change.isOpen(page))) await change.reopen(page);
      await poll(() => change.shows(page, wanted), 'The screen says the same').toBe(true);
    });
  }
}
