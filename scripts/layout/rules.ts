import { posix } from 'node:path';

/**
 * Finds modules and folders whose names differ only by case, which clash on macOS and Windows.
 * Extensions are ignored, since imports omit them.
 */
export function caseTwins(files: string[]): string[] {
  const spellings = new Map<string, string>();
  const faults = new Set<string>();
  for (const file of files) {
    const steps = file
      .replace(/(\.(android|ios|native|web))?\.([cm]?[jt]sx?|json)$/, '')
      .split('/');
    for (let depth = 1; depth <= steps.length; depth++) {
      const name = steps.slice(0, depth).join('/');
      const first = spellings.get(name.toLowerCase()) ?? name;
      spellings.set(name.toLowerCase(), first);
      if (first !== name) faults.add(`${first} and ${name} differ only by case.`);
    }
  }
  return [...faults];
}

const areaOf = (path: string) => path.match(/^src\/screens\/([^/]+)\//)?.[1];

/** A file's imports: the project's modules as paths from its root, packages as written. */
const importsOf = (file: string, text: string) =>
  [...text.matchAll(/\b(?:from|import|require)[ (]['"]([^'"]+)['"]/g)].map(([, name = '']) =>
    name.startsWith('.') ? posix.join(posix.dirname(file), name) : name.replace(/^@\//, 'src/'),
  );

/** Finds areas that are missing from `lines`, and imports that break the lines' order. */
export function areasOutOfOrder(screens: Record<string, string>, lines: string[][]): string[] {
  const lineOf = (area?: string) => lines.findIndex((line) => line.some((name) => name === area));
  const faults = new Set<string>();
  for (const [file, text] of Object.entries(screens)) {
    const area = areaOf(file);
    if (area && lineOf(area) < 0) {
      faults.add(`src/screens/${area} has no line in scripts/layout/areas.ts.`);
      continue;
    }
    for (const path of importsOf(file, text)) {
      // The slash makes an import of an area's index match too.
      const other = areaOf(`${path}/`);
      if (other === area || lineOf(other) < 0 || lineOf(other) < lineOf(area)) continue;
      faults.add(
        `${file} imports ${path}: ${other} is on no earlier line of scripts/layout/areas.ts.`,
      );
    }
  }
  return [...faults];
}

const packageOf = (path: string) => path.split('/', path.startsWith('@') ? 2 : 1).join('/');

/** Imports of packages with native code outside src/platform and the folders in `exceptions`. */
export function nativeImports(
  sources: Record<string, string>,
  hasNativeCode: (name: string) => boolean,
  exceptions: Record<string, string>,
): string[] {
  return Object.entries(sources).flatMap(([file, text]) =>
    importsOf(file, text)
      .map(packageOf)
      .filter((name) => hasNativeCode(name))
      .filter(
        (name) => !['src/platform/', exceptions[name]].some((at) => at && file.startsWith(at)),
      )
      .map((name) => `${file} imports ${name}, which has native code: that is for src/platform.`),
  );
}

/** Route names written as strings where `navigablePages` could give them. Types may spell them. */
export function routeLiterals(sources: Record<string, string>, routeTable: string): string[] {
  const routes = routeTable.match(/(?<=^ {2})\w+(?=: (both|home|onboarding)\()/gm);
  if (!routes) return ['No route was found in the route table.'];
  // A type argument, an index into `RouteParams`, or a member of a union.
  const inTypes = /(<|\s\| |RouteParams(\[|, ))'\w+'|'\w+'(?= \| )/g;
  const literal = new RegExp(`(?<='|=")(${routes.join('|')})(?=['"])`, 'g');
  return Object.entries(sources).flatMap(([file, text]) =>
    (text.replace(inTypes, '').match(literal) ?? []).map(
      (route) => `${file} names the route ${route} by a string: use navigablePages.`,
    ),
  );
}

/** The values in `import { … } from` or `export { … } from` statements, or "*" for all of a module. */
const valuesFrom = (keyword: 'import' | 'export', text: string) =>
  [...text.matchAll(new RegExp(`${keyword} (\\*|{[^}]*})(?: as \\w+)? from '(.+)'`, 'g'))].flatMap(
    ([, list = '', module]) =>
      list
        .split(/[{,}]/)
        .map((entry) => entry.trim().replace(/ as \w+/, ''))
        .filter((name) => name && !name.startsWith('type '))
        .map((name) => ({ name, module })),
  );

/** Values that a screen imports from their own module although a facade re-exports them. */
export function facadeBypasses(
  screens: Record<string, string>,
  facades: Record<string, string>,
): string[] {
  const gathered = Object.entries(facades).flatMap(([facade, text]) =>
    valuesFrom('export', text).map((value) => ({ ...value, facade })),
  );
  return Object.entries(screens).flatMap(([file, text]) =>
    valuesFrom('import', text).flatMap(({ name, module }) => {
      const found = gathered.find(
        (value) => value.module === module && (name === '*' || ['*', name].includes(value.name)),
      );
      return found ? `${file} imports ${name} from ${module}: take it from ${found.facade}.` : [];
    }),
  );
}

/**
 * Modules that run a statement when they are first imported, which `entry` doesn't import. On the
 * phones such a statement would wait until something of its module is used.
 */
export function lateStarts(sources: Record<string, string>, entry: string): string[] {
  const started = importsOf('index.ts', entry);
  return Object.entries(sources)
    .filter(([file, text]) => /^[\w$.]+\(/m.test(text) && !isModule(file, started))
    .map(([file]) => `${file} runs a statement at its first import: import it in index.ts.`);
}

const isModule = (file: string, paths: string[]) =>
  paths.some((path) => [path, `${path}/index`].includes(file.replace(/\.tsx?$/, '')));
