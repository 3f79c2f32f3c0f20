import type { IncomingHttpHeaders } from 'node:http';

/** Whether an origin is this machine, on any port. */
export const isLocal = (origin: string) =>
  /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(origin);

/**
 * Whether a request comes from a local program or a localhost page. Any website can make a browser
 * call this machine, but the request then has that site as its `Origin`, or as its `Host` in the
 * case of DNS rebinding.
 */
export const isFromThisMachine = ({ host, origin }: IncomingHttpHeaders) =>
  isLocal(`http://${host}`) && (origin === undefined || isLocal(origin));
