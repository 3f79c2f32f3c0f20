import { appendFileSync } from 'node:fs';

export interface Figure {
  what: string;
  value: number;
  /** The most that is still good. */
  limit: number;
}

/** Adds a figure to the table that `npm run bench` prints. */
export function report(figure: Figure): void {
  const line = `${JSON.stringify(figure)}\n`;
  if (process.env.BENCH_REPORT) appendFileSync(process.env.BENCH_REPORT, line);
  else process.stdout.write(line);
}

export const median = (values: number[]): number =>
  values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN;

/** The faster half, in sum: whatever else the machine does only slows the others. */
export const undisturbed = (times: number[]): number =>
  times
    .toSorted((a, b) => a - b)
    .slice(0, times.length / 2)
    .reduce((sum, time) => sum + time, 0);
