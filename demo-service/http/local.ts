import type { IncomingHttpHeaders } from 'node:http';

/** Whether an origin is this machine, on any port. */
export const isLocal = (origin: string) =>
  /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin);

/**
 * Whether a request comes from a program or a page of this machine. Any web page can make a browser
 * call this machine: the request then names that page as its `Origin`, or as its `Host` when the
 * page's own name has been pointed here.
 */
export const isFromThisMachine = ({ host, origin }: IncomingHttpHeaders) =>
  isLocal(`http://${host}`) && (origin === undefined || isLocal(origin));
