// Builds the web client and runs the e2e tests. Arguments go to Playwright.
import './testing.cjs';
import { provideChromium } from './chromium.mjs';
import { buildClient, install, main, runInTerminal } from './tools.mjs';

await main(async () => {
  await install();
  await buildClient();
  await provideChromium();
  const args = ['test', '--config', 'e2e', ...process.argv.slice(2)];
  process.exit(await runInTerminal('playwright', args));
});
