import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { partsOf } from './bundleParts';
import { report } from './report';

const bundles = [
  { what: "the browser client's script, compressed", platform: 'web', limit: 1 },
  { what: 'the Android bundle', platform: 'android', limit: 9 },
];

let folder: string;

beforeAll(() => {
  folder = mkdtempSync(join(tmpdir(), 'sonavera-'));
  const platforms = bundles.flatMap(({ platform }) => ['--platform', platform]);
  execFileSync('expo', ['export', ...platforms, '--source-maps', '--output-dir', folder], {
    // Measures the production build, without the kit page that the other benchmarks need.
    env: {
      ...process.env,
      NODE_ENV: 'production',
      BABEL_ENV: 'production',
      EXPO_PUBLIC_KIT: '',
    },
    stdio: 'pipe',
  });
}, 300_000);
afterAll(() => rmSync(folder, { recursive: true }));

test.each(bundles)('the size of $what', ({ what, platform, limit }) => {
  const scripts = join(folder, '_expo', 'static', 'js', platform);
  const files = readdirSync(scripts).map((name) => ({
    isMap: name.endsWith('.map'),
    bytes: readFileSync(join(scripts, name)),
  }));
  const sizes = files
    .filter(({ isMap }) => !isMap)
    .map(({ bytes }) => (platform === 'web' ? gzipSync(bytes) : bytes).length);
  const largest = files
    .filter(({ isMap }) => isMap)
    .flatMap(({ bytes }) => partsOf(JSON.parse(bytes.toString())).slice(0, 5))
    .map(([part, share]) => `${part} ${Math.round(share * 100)} %`);
  report({
    what: `MB of ${what} (${largest.join(', ')})`,
    value: sizes.reduce((sum, size) => sum + size, 0) / 1e6,
    limit,
  });
});
