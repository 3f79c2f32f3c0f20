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
import { showWarning } from '@/core/logging';
import { navigateToRootPage } from '@/core/navigation';
import { reducerStateEmpty } from '@/core/records/emptiness';
import { dispatch, getState } from '@/core/store';
import { colours } from '@/core/theme';
import { splashScreen } from '@/platform/splashScreen';
import { useBottomInset } from '@/ui_kit/frames/BottomInset';
import { getImage, loadImages } from '@/ui_kit/images/ImageRegistry';
import { watchLinks } from './watchLinks';

/**
 * The first screen at launch and after a sign-out. Redirects to the introduction or the home tabs.
 */
export function SplashPage() {
  useEffect(() => {
    chooseFirstScreen();
  }, []);

  // The page ends above the bottom inset, but its logo is centred in the whole window.
  const marginBottom = -useBottomInset();
  return (
    <View style={[styles.splashImageContainer, { marginBottom }]}>
      <Image
        resizeMode="contain"
        source={getImage('final-images/splash_logo.png')}
        style={styles.splashImage}
      />
    </View>
  );
}

async function chooseFirstScreen(): Promise<void> {
  watchLinks();

  const pictures = loadImages();
  dispatch(setHomeTabIndex(homePageTabs.search));
  dispatch(setHomeSearchMode(searchPageModes.podcasts));
  dispatch(getMaintenanceInfo());

  // An image that fails to preload is loaded when it is first rendered.
  await pictures.catch((failure) => showWarning(`Pictures could not be loaded: ${failure}`));
  await splashScreen.hide();
  if (reducerStateEmpty(getState().loginData)) {
    navigateToRootPage(rootNavigators.onboarding, navigablePages.introduction, {}, true);
  } else {
    navigateToRootPage(rootNavigators.home, navigablePages.tabController, {}, true);
  }
}

// The page continues the system's splash screen, which app.json describes: the same logo in the middle
// of the screen. There its picture is 225 points wide, and a fifth of that are margins. A larger one
// would lose its corners, since Android cuts out a circle of 192 points.
const styles = StyleSheet.create({
  splashImageContainer: {
    alignItems: 'center',
    backgroundColor: colours.white,
    flex: 1,
    justifyContent: 'center',
  },
  splashImage: { backgroundColor: colours.white, height: 180, width: 180 },
});
