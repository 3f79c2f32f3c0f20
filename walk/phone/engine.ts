import { readFileSync } from 'node:fs';
import { constants, createContext, Script } from 'node:vm';
import type { Clock } from './clock';

type Run = (...values: unknown[]) => void;

/** Metro's function that defines a module of the bundle. */
type Define = (factory: (...values: unknown[]) => void, id: number, dependencies: number[]) => void;

/** The globals of a running script that the tests use. */
export interface Globals {
  RN$AppRegistry: { runApplication(name: string, parameters: object, displayMode: number): void };
  RN$stopSurface(surface: number): void;
}

/** What the phones' engine has besides the language. */
const additions = {
  atob,
  btoa,
  TextDecoder,
  TextEncoder,
  HermesInternal: { hasPromise: () => true },
};

const timers = (clock: Clock) => ({
  setTimeout: (run: Run, delay?: number, ...values: unknown[]) =>
    clock.start(() => run(...values), delay, { pausesInBackground: true }),
  setInterval: (run: Run, delay?: number, ...values: unknown[]) =>
    clock.start(() => run(...values), delay, { pausesInBackground: true, repeats: true }),
  requestAnimationFrame: (run: Run) =>
    clock.start(() => run(clock.now()), 16, { pausesInBackground: true }),
  clearTimeout: clock.stop,
  clearInterval: clock.stop,
  cancelAnimationFrame: clock.stop,
  nativePerformanceNow: clock.now,
});

/** A script is compiled once per process, for all phones. */
const compiled = new Map<string, Script>();

function scriptAt(file: string): Script {
  const script = compiled.get(file) ?? new Script(readFileSync(file, 'utf8'), { filename: file });
  compiled.set(file, script);
  return script;
}

/**
 * Runs a phone's script in Node, with nothing around it but the language and what `native` adds.
 *
 * Phones have another engine, Hermes. It lacks some of the language's built-ins, which a type check
 * finds (`scripts/hermes`), and reads fewer forms of dates. Only a phone shows its speed.
 */
export function runScript(file: string, clock: Clock, native: object) {
  const globals = createContext(constants.DONT_CONTEXTIFY) as Globals & { Date: DateConstructor };
  Object.assign(globals, additions, timers(clock), native, {
    Date: new Proxy(globals.Date, {
      construct: (date, values) =>
        Reflect.construct(date, values.length > 0 ? values : [clock.now()]),
      get: (date, name) => (name === 'now' ? clock.now : Reflect.get(date, name)),
    }),
  });

  /** The exports of each module that has run, in that order. */
  const modules: object[] = [];
  let define: Define;
  Object.defineProperty(globals, '__d', {
    get: () => define,
    set: (original: Define) => {
      define = (factory, id, dependencies) => {
        const runAndNote = (...values: unknown[]) => {
          const [, , , , module] = values as { exports: object }[];
          factory(...values);
          if (module) modules.push(module.exports);
        };
        original(runAndNote, id, dependencies);
      };
    },
  });

  scriptAt(file).runInContext(globals);
  return { globals, modules };
}
