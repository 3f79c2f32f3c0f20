import { findChromium } from './chromium.mjs';
import { install, run } from './tools.mjs';

/** How each test runner says what passed and what failed; a stage without one counts as one test. */
const counts = {
  jest: { passed: /Tests:.*?(\d+) passed/, failed: /Tests:.*?(\d+) failed/ },
  node: { passed: /^ℹ pass (\d+)/m, failed: /^ℹ fail (\d+)/m },
  playwright: { passed: /^\s+(\d+) passed/m, failed: /^\s+(\d+) failed/m },
};

const checks = [
  { name: 'Types', command: 'tsc --noEmit' },
  { name: 'Lint', command: 'biome check --error-on-warnings' },
  { name: 'Unit tests', command: 'jest', runner: counts.jest },
  {
    name: 'Demo service and scripts',
    command: 'node --test demo-service/**/*.test.ts scripts/**/*.test.ts',
    runner: counts.node,
  },
  { name: 'Bundles for Android, iOS and the browser', command: 'expo export --output-dir dist' },
  { name: 'Native projects', command: 'expo prebuild --no-install --clean' },
];

const journeys = [
  { name: 'Browser journeys', command: 'playwright test --config e2e', runner: counts.playwright },
];

let passed = 0;
let failed = 0;

async function stage({ name, command, runner }) {
  const start = Date.now();
  const [program, ...args] = command.split(' ');
  const { code, output } = await run(program, args, { quiet: true });
  const count = (which) => Number(output.match(runner?.[which] ?? /^\b$/)?.[1] ?? 0);
  const seconds = Math.round((Date.now() - start) / 1000);

  const stagePassed = runner ? count('passed') : Number(code === 0);
  // A runner that fails without a failed test, or that ran none, has failed all the same.
  const isFailure = code !== 0 || stagePassed === 0;
  const stageFailed = Math.max(runner ? count('failed') : 0, Number(isFailure));
  passed += stagePassed;
  failed += stageFailed;

  if (isFailure) console.log(`\n${output}`);
  console.log(`${isFailure ? '✗' : '✓'} ${name}: ${stagePassed} passed, ${seconds} s`);
}

await install();
process.env.CHROMIUM = await findChromium();
await Promise.all(checks.map(stage));
for (const journey of journeys) await stage(journey);

console.log(`\n${passed} passed, ${failed} failed`);
process.exit(failed === 0 ? 0 : 1);
