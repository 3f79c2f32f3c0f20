import './testing.cjs';
import { provideChromium } from './chromium.mjs';
import { buildClient, install, main, runOrThrow } from './tools.mjs';

await main(async () => {
  await install();
  await buildClient();
  await provideChromium();
  await runOrThrow('The taking of the picture', 'playwright', ['test', '--config', 'e2e/showcase']);
  console.log('showcase.webp is new.');
});
