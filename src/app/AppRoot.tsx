import type { NavigationState } from '@react-navigation/native';
import { Suspense, useEffect, useState } from 'react';
import { LogBox, StatusBar } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { ModalHost } from '@/core/dialogs/ModalHost';
import {
  navigationState,
  setSentryRouterInstruement,
  setTopLevelNavigator,
} from '@/core/navigation';
import { settings } from '@/core/settings';
import { store } from '@/core/store';
import { Toasts } from '@/core/toast';
import { crashReports } from '@/platform/crashReports';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { KeyboardProvider } from '@/platform/keyboard';
import { splashScreen } from '@/platform/splashScreen';
import { PreparingDialog } from '@/sharing/PreparingDialog';
import { KitPage } from './kit';
import { Navigator } from './navigator/Navigator';
import { prepared } from './prepare';
import { startServices } from './startServices';

LogBox.ignoreAllLogs();
crashReports.start({
  dsn: settings.crashReportsDSN,
  service: settings.apiLink,
  tracesSampleRate: 0.2,
  environment: 'prod',
});
setSentryRouterInstruement(crashReports);

/** Renders nothing until the saved state is restored; the native splash screen shows meanwhile. */
export function AppRoot() {
  const [isPrepared, setPrepared] = useState(false);
  // When Android recreates its activity, the old navigator is still mounted: keep its pages open.
  const [openPages] = useState(navigationState);
  useEffect(() => {
    prepared.then(() => {
      startServices();
      setPrepared(true);
    });
  }, []);

  return (
    <Provider store={store}>
      <GestureRoot>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <KeyboardProvider>{isPrepared && <App openPages={openPages} />}</KeyboardProvider>
        </SafeAreaProvider>
      </GestureRoot>
    </Provider>
  );
}

function App({ openPages }: { openPages?: NavigationState }) {
  // iOS covers each new window with the splash screen. Without open pages, `SplashPage` hides it.
  useEffect(() => {
    if (openPages) splashScreen.hide();
  }, [openPages]);

  return (
    <>
      <ModalHost>
        <StatusBar barStyle="dark-content" />
        {KitPage ? (
          <Suspense>
            <KitPage />
          </Suspense>
        ) : (
          <Navigator initialState={openPages} ref={setTopLevelNavigator} />
        )}
        <PreparingDialog />
      </ModalHost>
      <Toasts />
    </>
  );
}
