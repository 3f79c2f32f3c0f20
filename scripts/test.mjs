import './testing.cjs';
import { provideChromium } from './chromium.mjs';
import { install, main, run } from './tools.mjs';

/** Patterns for the counts in each test runner's output. A stage without a runner is one test. */
const counts = {
  jest: { passed: /Tests:.*?(\d+) passed/, failed: /Tests:.*?(\d+) failed/ },
  node: { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m },
  playwright: { passed: /^\s+(\d+) passed/m, failed: /^\s+(\d+) failed/m },
};

const checks = [
  { name: 'Types', command: 'tsc --noEmit' },
  { name: 'Only what the phones have', command: 'tsc -p scripts/hermes' },
  { name: 'Lint', command: 'biome check --error-on-warnings' },
  {
    name: 'Names, areas, native packages, routes and facades',
    command: 'node scripts/layout/check.ts',
  },
  {
    name: 'Unit tests',
    // Eight workers would grow to 6 GB. The limit isn't in jest.config.js, because a single file would
    // then run in a worker too, out of reach of an editor's debugger.
    command: 'jest --workerIdleMemoryLimit=300MB',
    runner: counts.jest,
  },
  {
    name: 'The scripts for Android and iOS',
    command: 'playwright test --config walk',
    runner: counts.playwright,
  },
  {
    name: 'Demo service and scripts',
    command: 'node --test demo-service/**/*.test.ts scripts/**/*.test.ts',
    runner: counts.node,
  },
  {
    name: 'Bundle for the browser',
    command: `expo export --platform web --output-dir ${process.env.CLIENT_FOLDER}`,
  },
  { name: 'Native projects', command: 'node scripts/prebuild.mjs' },
];

const e2eTests = {
  name: 'E2E tests in the browser',
  prepare: provideChromium,
  command: 'playwright test --config e2e',
  runner: counts.playwright,
};

let passed = 0;
let failed = 0;

async function stage({ name, prepare, command, runner }) {
  const start = Date.now();
  const [program, ...args] = command.split(' ');
  const { code, output } = await Promise.resolve(prepare?.()).then(
    () => run(program, args),
    (failure) => ({ code: 1, output: failure.message }),
  );
  const count = (which) => Number(output.match(runner?.[which] ?? /^\b$/)?.[1] ?? 0);
  const seconds = Math.round((Date.now() - start) / 1000);

  const stagePassed = runner ? count('passed') : Number(code === 0);
  // A stage also fails if its runner exits with an error but no failed test, or runs no tests.
  const isFailure = code !== 0 || stagePassed === 0;
  passed += stagePassed;
  failed += Math.max(runner ? count('failed') : 0, Number(isFailure));

  if (isFailure) console.log(`\n${output}`);
  console.log(`${isFailure ? '✗' : '✓'} ${name}: ${stagePassed} passed, ${seconds} s`);
}

await main(async () => {
  await install();
  await Promise.all(checks.map(stage));
  await stage(e2eTests);
  console.log(`\n${passed} passed, ${failed} failed`);
  process.exit(failed === 0 ? 0 : 1);
});
