import { after, before, beforeEach } from 'node:test';
import { startForTests } from './testing.ts';

/** A signed-in test client whose websocket has joined. */
export type Client = Awaited<ReturnType<typeof service.connect>>;

// A test file that imports these gets its own service, which is reset before each test.
export let service: Awaited<ReturnType<typeof startForTests>>;
export let dana: Client;
export let omar: Client;

before(async () => {
  service = await startForTests();
});
beforeEach(async () => {
  await service.post('control/reset', {});
  [dana, omar] = await Promise.all([service.connect('dana'), service.connect('omar')]);
});
after(() => service.close());
