// What the linter can't see, since it takes all files at once.
import { globSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { areas } from './areas.ts';
import { areasOutOfOrder, caseTwins } from './rules.ts';

const files = globSync([
  '*.*',
  '{bench,demo-service,e2e,final-assets,scripts,src,walk}/**/*.*',
]).map((file) => file.replaceAll(sep, '/'));
const screens = files
  .filter((file) => /^src\/screens\/.*\.tsx?$/.test(file))
  .map((file) => [file, readFileSync(file, 'utf8')]);

const faults = [...caseTwins(files), ...areasOutOfOrder(Object.fromEntries(screens), areas)];
for (const fault of faults) console.error(fault);
process.exit(faults.length === 0 ? 0 : 1);
