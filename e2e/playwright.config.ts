import '../scripts/testing.cjs';
import { defineConfig } from '@playwright/test';

/** The address bar's pop-ups are web pages, which Chromium would load again for every test. */
const popups = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup'];

/** Our `--disable-features` replaces Playwright's, so these entries of its list are repeated. */
const playwrightDefaults = [
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
];

export default defineConfig({
  testDir: '.',
  fullyParallel: true,
  forbidOnly: true,
  reporter: 'list',
  // Leaves room for a busy machine.
  timeout: 60_000,
  use: {
    viewport: { width: 390, height: 844 },
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: [`--disable-features=${[...popups, ...playwrightDefaults].join()}`],
    },
    screenshot: 'only-on-failure',
  },
});
