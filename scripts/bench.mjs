import './testing.cjs';
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { provideChromium } from './chromium.mjs';
import { buildClient, install, main, runOrThrow } from './tools.mjs';

const file = join(mkdtempSync(join(tmpdir(), 'sonavera-')), 'figures');
writeFileSync(file, '');
process.env.BENCH_REPORT = file;

await main(async () => {
  await install();
  await buildClient();
  await provideChromium();
  console.log('Measuring …\n');
  await runOrThrow('The measuring', 'jest', ['--config', 'bench/jest.config.js']);
  await runOrThrow('The measuring in the browser', 'playwright', ['test', '--config', 'bench']);

  const figures = readFileSync(file, 'utf8').trim().split('\n').map(JSON.parse);
  for (const { what, value, limit } of figures) {
    const mark = value <= limit ? '✓' : '✗';
    console.log(`${mark} ${value.toFixed(2).padStart(6)}  (at most ${limit})  ${what}`);
  }
  process.exit(figures.every(({ value, limit }) => value <= limit) ? 0 : 1);
});
