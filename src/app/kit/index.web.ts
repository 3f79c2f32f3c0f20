import { type ComponentType, lazy } from 'react';
import { readLink } from '@/platform/links/readLink';
import { openRoute } from '../navigator/openRoute';
import { receiveLink } from '../watchLinks';

/**
 * The page /kit with every shared component in each of its looks. Only development and a build with
 * EXPO_PUBLIC_KIT=1, as the browser journeys use it, have it, in a script of its own.
 */
export const KitPage: ComponentType | null =
  (process.env.EXPO_PUBLIC_KIT === '1' || __DEV__) && window.location.pathname === '/kit'
    ? lazy(() => import('./KitPage'))
    : null;

const openLink = (address: string) => receiveLink({ error: null, params: readLink(address) ?? {} });

// The same build lets the journeys go straight to any route, and open a link in the running app.
if (process.env.EXPO_PUBLIC_KIT === '1') Object.assign(window, { openLink, openRoute });
