// Checks the project's layout rules that the linter can't, because they span several files.
import { globSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { areas } from './areas.ts';
import { drawingAndNavigation, hasNativeCode } from './nativePackages.ts';
import {
  areasOutOfOrder,
  caseTwins,
  facadeBypasses,
  lateStarts,
  nativeImports,
  routeLiterals,
} from './rules.ts';

const files = globSync([
  '*.*',
  '{bench,demo-service,e2e,final-assets,scripts,src,walk}/**/*.*',
]).map((file) => file.replaceAll(sep, '/'));
const textsOf = (pattern: RegExp) =>
  Object.fromEntries(
    files.filter((file) => pattern.test(file)).map((file) => [file, readFileSync(file, 'utf8')]),
  );

const appCode = textsOf(/^src\/(?!testing\/).*(?<!\.test)\.tsx?$/);
const { 'src/core/navigation/routes.ts': routeTable = '', ...outsideRouteTable } = appCode;
const { 'index.ts': entry = '', ...phoneCode } = textsOf(
  /^(index|src\/(?!testing|app\/kit).*)(?<!\.(setup|test|web))\.tsx?$/,
);

const faults = [
  ...caseTwins(files),
  ...areasOutOfOrder(textsOf(/^src\/screens\/.*\.tsx?$/), areas),
  ...nativeImports(appCode, hasNativeCode, drawingAndNavigation),
  ...routeLiterals(outsideRouteTable, routeTable),
  ...lateStarts(phoneCode, entry),
  ...facadeBypasses(textsOf(/^src\/screens\/.*(?<!\.test)\.tsx?$/), textsOf(/^src\/services\//)),
];
for (const fault of faults) console.error(fault);
process.exit(faults.length === 0 ? 0 : 1);
