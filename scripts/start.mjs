import { buildClient, install, main, startService } from './tools.mjs';

await main(async () => {
  await install();
  await buildClient();
  await startService();
});
