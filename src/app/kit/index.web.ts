import { type ComponentType, lazy } from 'react';
import { openRoute } from '../navigator/openRoute';

/**
 * The page /kit with every shared component in each of its looks. Only development and a build with
 * EXPO_PUBLIC_KIT=1, as the browser journeys use it, have it, in a script of its own.
 */
export const KitPage: ComponentType | null =
  (process.env.EXPO_PUBLIC_KIT === '1' || __DEV__) && window.location.pathname === '/kit'
    ? lazy(() => import('./KitPage'))
    : null;

// The same build lets the journeys go straight to any route.
if (process.env.EXPO_PUBLIC_KIT === '1') Object.assign(window, { openRoute });
