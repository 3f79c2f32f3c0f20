import { defineConfig } from '@playwright/test';

// The phones use the demo service. The shell and `.env.local` may have the settings of a real one.
process.env.EXPO_NO_DOTENV = '1';
for (const name of Object.keys(process.env)) {
  if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
}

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
