import { setTimeout as wait } from 'node:timers/promises';

/** Milliseconds in which a page has asked for whatever an answer makes it ask for. */
const calm = 120;

/** Counts what the app has asked the service, to tell when a page has got it all. */
export function watchTraffic() {
  const underWay = new Set<unknown>();
  let lastSeen = 0;
  const note = (change: 'add' | 'delete') => (request: unknown) => {
    lastSeen = Date.now();
    if (request !== undefined) underWay[change](request);
  };
  const began = note('add');
  const ended = note('delete');
  const requestOf = (frame: unknown) => /"request_id":([^,}]+)/.exec(String(frame))?.[1];

  return {
    began,
    ended,
    sent: (frame: unknown) => began(requestOf(frame)),
    received: (frame: unknown) => ended(requestOf(frame)),
    /** Gives up after a while: what never ends shows as a placeholder, if it matters. */
    async untilCalm() {
      const start = Date.now();
      lastSeen = start;
      const isBusy = () => underWay.size > 0 || Date.now() - lastSeen < calm;
      while (isBusy() && Date.now() - start < 10_000) await wait(20);
      underWay.clear();
    },
  };
}
