import type { Page } from '@playwright/test';

interface TraceEvent {
  name: string;
  /** Microseconds that its thread had had the processor by then. */
  tts?: number;
}

/**
 * The milliseconds for which the page had the processor between its marks "NAME from" and "NAME to",
 * by name. Unlike the clock, they don't grow while the machine does something else.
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
