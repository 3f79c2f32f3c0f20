import { appendFileSync } from 'node:fs';

export interface Figure {
  what: string;
  value: number;
  /** The highest value that passes. */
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

/**
 * The sum of the faster half of the times; the slower half is the most affected by machine load.
 */
export const sumOfFasterHalf = (times: number[]): number =>
  times
    .toSorted((a, b) => a - b)
    .slice(0, times.length / 2)
    .reduce((sum, time) => sum + time, 0);
