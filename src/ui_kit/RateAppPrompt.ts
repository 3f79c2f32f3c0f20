import { showDefaultError } from '@/core/alerts';
import { resetRatingsSessionCount } from '@/core/app_state/actions';
import { setIsRatedForPopup } from '@/core/app_state/requests';
import { maxRatingsSessionCount } from '@/core/constants/lists';
import { dispatch, getState } from '@/core/store';
import { platformIsIOS } from '@/core/window';
import { alerts } from '@/platform/alerts';
import { storeReview } from '@/platform/storeReview';
import { supportChat } from '@/platform/supportChat';

/** The app as the stores know it. */
const storeEntry = {
  appStoreId: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',
  androidPackage: process.env.EXPO_PUBLIC_ANDROID_PACKAGE ?? 'com.sonavera.app',
};
const supportAddress = process.env.EXPO_PUBLIC_SUPPORT_ADDRESS ?? 'support@sonavera.example';

/** Asks for a rating, once the user has come back to the app often enough and hasn't given one. */
export function RateAppPrompt(): void {
  const { doNotAskForRating, ratingsSessionCount } = getState().app;
  if (doNotAskForRating || ratingsSessionCount !== maxRatingsSessionCount) return;

  const store = platformIsIOS() ? 'App Store' : 'Play Store';
  alerts.show({
    title: 'Enjoying Sonavera?',
    message: `It would mean a lot to us if you would rate us on the ${store}.`,
    buttons: [
      {
        text: 'Rate Sonavera',
        onPress: () => {
          storeReview.ask(storeEntry).catch(() => {});
          dispatch(setIsRatedForPopup());
        },
      },
      {
        text: 'Send us feedback',
        onPress: () => {
          supportChat.open(supportAddress).catch(() => showDefaultError());
          dispatch(setIsRatedForPopup());
        },
      },
      {
        text: 'Not yet',
        isCancel: true,
        onPress: () => void dispatch(resetRatingsSessionCount()),
      },
    ],
  });
}
