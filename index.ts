// Imported first, because it changes the React that all other modules import.
import '@/app/shareReact';
// Then this, so that the saved state is read while the rest of the app loads.
import '@/app/prepare';
// On the phones a module runs when it is first used. These listen to the system from the start.
import '@/core/device/connection';
import '@/core/motion/isMotionReduced';
import '@/platform/audio';
import '@/platform/network';
import '@/platform/push';
import '@/player/usePlayback';
import { registerRootComponent } from 'expo';
import { AppRoot } from '@/app/AppRoot';
import { settings } from '@/core/settings';
import { analytics } from '@/platform/analytics';
import { splashScreen } from '@/platform/splashScreen';
import { PlaybackService } from '@/player/playbackService';
// Only for development: with this line, an edit of a service reloads the app. Otherwise Fast Refresh would
// start all services a second time.
import '@/app/startServices';

splashScreen.keep();

analytics.start({
  androidKey: settings.analyticsAndroidKey,
  iosKey: settings.analyticsIosKey,
});
analytics.reportLocation();
analytics.setUserProperty('Registered User', 'True');
analytics.logEvent('App Launched');
analytics.fetchRemoteConfig();

registerRootComponent(AppRoot);
PlaybackService();
