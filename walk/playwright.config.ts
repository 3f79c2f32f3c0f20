import '../scripts/testing.cjs';
import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: '.',
  globalSetup: './buildScripts.ts',
  fullyParallel: true,
  forbidOnly: true,
  reporter: 'list',
  // Leaves room for a busy machine.
  timeout: 60_000,
  // Each phone runs in one process. More would only compete with the other stages of `npm test`.
  workers: 2,
});
