import type { ReactNode } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { KeyboardProvider } from '@/platform/keyboard';

/** The root providers for gestures, safe-area insets and the keyboard. */
export const RootProviders = ({ children }: { children: ReactNode }) => (
  <GestureRoot>
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <KeyboardProvider>{children}</KeyboardProvider>
    </SafeAreaProvider>
  </GestureRoot>
);
