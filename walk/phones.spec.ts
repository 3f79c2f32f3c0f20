import { expect, test } from '@playwright/test';
import type { Phone } from './phone/Phone';
import type { System } from './phone/reactNativeModules';
import { buildDevelopmentScript, compile, scriptOf } from './phone/scripts';
import { enterApp, startPhone } from './phone/startPhone';
import { pageIDOf, type Stop, signedInStops, signedOutStops } from './stops';
import { faultsOf, spares } from './verdict';

interface Walk {
  system: System;
  isSignedIn: boolean;
  /** Makes responses malformed: the seed of the demo service's `holes`. */
  seed?: number;
}

const walks: Record<string, Walk> = {
  'Android, signed out': { system: 'android', isSignedIn: false },
  'Android, signed in': { system: 'android', isSignedIn: true },
  'iOS, signed out': { system: 'ios', isSignedIn: false },
  'iOS, signed in': { system: 'ios', isSignedIn: true },
  // The same code validates the responses on both systems.
  'malformed responses': { system: 'android', isSignedIn: true, seed: 1 },
};

for (const [title, { system, isSignedIn, seed }] of Object.entries(walks)) {
  test.describe(title, () => {
    // All stops share one phone and run in order. After a failure the rest get a new one.
    test.describe.configure({ mode: 'default' });
    let started: Awaited<ReturnType<typeof startPhone>>;
    test.beforeAll(async () => {
      started = await startPhone(system);
      const { phone } = started;
      if (!isSignedIn) return;
      await enterApp(phone);
      // The pages that the Search tab's cards open show data that its modes load.
      for (const mode of ['People', 'Groups', 'Podcasts']) await phone.press(mode);
    });
    test.afterAll(() => started?.end());

    /** The controls that were pressed, by their handlers. */
    const pressed = new Set<string>();
    for (const stop of isSignedIn ? signedInStops : signedOutStops) {
      test(stop, async () => {
        const { phone, service } = started;
        // Restarts the seed, so that a page gets the same responses alone as after other pages.
        if (seed) await service.control('holes', { seed, spares });
        await phone.open(stop);
        const page = phone.page(pageIDOf(stop));
        const mayFail = seed !== undefined;
        const faults = page ? faultsOf(page, { mayFail }) : ['The page is not in front.'];
        expect([...phone.complaints, ...faults]).toEqual([]);
        if (!seed) await pressControls(phone, stop, pressed);
        await phone.open(isSignedIn ? 'Search' : 'IntroductionPage');
      });
    }
  });
}

/** Presses each control of a page whose like has not been pressed before. */
async function pressControls(phone: Phone, stop: Stop, pressed: Set<string>): Promise<void> {
  const controls = () => phone.page(pageIDOf(stop))?.controls ?? [];
  for (const { name, handler } of controls()) {
    if (pressed.has(handler) || name === 'Log out') continue;
    pressed.add(handler);
    // An earlier press may have closed the page, or removed the control.
    if (controls().length === 0) await phone.open(stop);
    if (!controls().some((control) => control.name === name)) continue;
    await phone.press(name);
    await phone.acceptAlert();
    expect(phone.complaints, `after a press on "${name}"`).toEqual([]);
  }
}

for (const system of ['android', 'ios'] as const) {
  test(`a pressed notification opens the Alerts tab once, also at the launch: ${system}`, async () => {
    const { phone, relaunch, end } = await startPhone(system);
    await enterApp(phone);
    await phone.pressNotification('in use');
    expect(phone.page('page-Alerts')).toBeDefined();

    const next = await relaunch({ notification: 'launch' });
    expect(next.page('page-Alerts')).toBeDefined();
    await next.open('SettingsPage');
    // The system may report that press again.
    await next.pressNotification('launch');
    expect(next.page('page-SettingsPage')).toBeDefined();
    await next.pressNotification('later');
    expect(next.page('page-SettingsPage')).toBeUndefined();
    next.end();
    end();
  });
}

test('the app that `npm run android` starts gets past the sign-in', async () => {
  // Leaves time for a build beside the other stages of `npm test`.
  test.slow();
  const { phone, end } = await startPhone('android', buildDevelopmentScript('android'));
  await enterApp(phone);
  await phone.open('Search');
  const page = phone.page('page-Search');
  // In development there are always complaints, because the stand-in runs no animations.
  expect(page ? faultsOf(page) : ['The page is not in front.', ...phone.complaints]).toEqual([]);
  end();
});

test('Hermes can compile the script', () => compile(scriptOf('android')));
