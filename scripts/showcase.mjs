import { provideChromium } from './chromium.mjs';
import { buildClient, install, main, runOrThrow } from './tools.mjs';

// The script opens screens by route, which needs the kit build; see src/app/kit.
process.env.EXPO_PUBLIC_KIT = '1';

await main(async () => {
  await install();
  await buildClient();
  await provideChromium();
  await runOrThrow('The taking of the picture', 'playwright', ['test', '--config', 'e2e/showcase']);
  console.log('showcase.webp is new.');
});
