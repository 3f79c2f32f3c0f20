import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { setHomeSearchMode, setHomeTabIndex } from '@/core/appState/actions';
import { getMaintenanceInfo } from '@/core/appState/requests';
import {
  homePageTabs,
  navigablePages,
  rootNavigators,
  searchPageModes,
} from '@/core/constants/places';
import { getPercentageHeight, getPercentageWidth } from '@/core/device/window';
import { showWarning } from '@/core/logging';
import { navigateToRootPage } from '@/core/navigation';
import { reducerStateEmpty } from '@/core/records/emptiness';
import { dispatch, getState } from '@/core/store';
import { colours } from '@/core/theme';
import { splashScreen } from '@/platform/splashScreen';
import { getImage, loadImages } from '@/ui_kit/images/ImageRegistry';
import { watchLinks } from './watchLinks';

/**
 * The first screen at launch and after a sign-out. Redirects to the introduction or the home tabs.
 */
export function SplashPage() {
  useEffect(() => {
    chooseFirstScreen();
  }, []);

  const logo = getImage('final-images/splash_logo.png');
  return (
    <View style={styles.splashImageContainer}>
      <Image
        resizeMode="contain"
        source={logo}
        style={[
          styles.splashImage,
          {
            width: getPercentageWidth(74),
            height: getPercentageWidth(74),
            marginTop: getPercentageHeight(19),
          },
        ]}
      />
    </View>
  );
}

async function chooseFirstScreen(): Promise<void> {
  const isSignedOut = reducerStateEmpty(getState().loginData);
  watchLinks();

  const pictures = loadImages();
  dispatch(setHomeTabIndex(homePageTabs.search));
  dispatch(setHomeSearchMode(searchPageModes.podcasts));
  dispatch(getMaintenanceInfo());

  // An image that fails to preload is loaded when it is first rendered.
  await pictures.catch((failure) => showWarning(`Pictures could not be loaded: ${failure}`));
  await splashScreen.hide();
  if (isSignedOut) {
    navigateToRootPage(rootNavigators.onboarding, navigablePages.introduction, {}, true);
  } else {
    navigateToRootPage(rootNavigators.home, navigablePages.tabController, {}, true);
  }
}

const styles = StyleSheet.create({
  splashImageContainer: { alignItems: 'center', backgroundColor: colours.white, flex: 1 },
  splashImage: { backgroundColor: colours.white },
});
