import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  /** The thread's CPU time at the event, in microseconds. */
  tts?: number;
}

/**
 * Traces `work`, and returns a lookup from NAME to the page's CPU time in milliseconds between the
 * performance marks "NAME from" and "NAME to". Unlike wall-clock time, CPU time doesn't grow with
 * other load on the machine.
 */
export async function processorTimes(page: Page, work: () => Promise<void>) {
  const browser = page.context().browser();
  if (!browser) throw new Error('The page has no browser');
  await browser.startTracing(page, { categories: ['blink.user_timing'] });
  await work();
  const { traceEvents }: { traceEvents: TraceEvent[] } = JSON.parse(
    String(await browser.stopTracing()),
  );
  const timeOf = (mark: string) => traceEvents.find(({ name }) => name === mark)?.tts ?? Number.NaN;
  return (name: string) => (timeOf(`${name} to`) - timeOf(`${name} from`)) / 1000;
}
