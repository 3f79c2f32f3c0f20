import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';
import { writeWarning } from '../console';
import type { SplashScreen } from './types';

export const splashScreen: SplashScreen = {
  keep: () => {
    preventAutoHideAsync().catch((failure) =>
      writeWarning(`The splash screen won't stay: ${failure}`),
    );
  },
  hide: hideAsync,
};
