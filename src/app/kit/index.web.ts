import { type ComponentType, lazy } from 'react';
import { readLink } from '@/platform/links/readLink';
import { openRoute } from '../navigator/openRoute';
import { receiveLink } from '../watchLinks';

/**
 * The /kit page, which shows every shared component in each of its variants. It is a separate
 * chunk, and exists only in development and in builds with EXPO_PUBLIC_KIT=1, which the e2e tests
 * use.
 */
export const KitPage: ComponentType | null =
  (process.env.EXPO_PUBLIC_KIT === '1' || __DEV__) && window.location.pathname === '/kit'
    ? lazy(() => import('./KitPage'))
    : null;

const openLink = (address: string) => receiveLink({ error: null, params: readLink(address) ?? {} });

// In that build, e2e tests can also jump to any route and open a deep link in the running app.
if (process.env.EXPO_PUBLIC_KIT === '1') Object.assign(window, { openLink, openRoute });
