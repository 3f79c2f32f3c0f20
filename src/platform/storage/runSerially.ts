const last = new Map<string, Promise<unknown>>();

/** Runs the tasks of one key one after another, in the order of the calls. */
export function runSerially<Result>(key: string, task: () => Promise<Result>): Promise<Result> {
  const run = (last.get(key) ?? Promise.resolve()).then(task, task);
  last.set(key, run);
  const forget = () => {
    if (last.get(key) === run) last.delete(key);
  };
  run.then(forget, forget);
  return run;
}
