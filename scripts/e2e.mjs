// Builds the web client and runs the e2e tests. Arguments go to Playwright.
import { provideChromium } from './chromium.mjs';
import { buildClient, install, main, prepareForTests, runInTerminal } from './tools.mjs';

prepareForTests();

await main(async () => {
  await install();
  await buildClient();
  await provideChromium();
  const args = ['test', '--config', 'e2e', ...process.argv.slice(2)];
  process.exit(await runInTerminal('playwright', args));
});
