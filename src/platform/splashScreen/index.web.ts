import type { SplashScreen } from './types';

export const splashScreen: SplashScreen = { keep: () => {}, hide: async () => {} };
