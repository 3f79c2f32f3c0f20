import { showDefaultError } from '@/core/alerts';
import { resetRatingsSessionCount } from '@/core/app_state/actions';
import { setIsRatedForPopup } from '@/core/app_state/requests';
import { maxRatingsSessionCount } from '@/core/constants/lists';
import { settings } from '@/core/settings';
import { dispatch, getState } from '@/core/store';
import { platformIsIOS } from '@/core/window';
import { alerts } from '@/platform/alerts';
import { storeReview } from '@/platform/storeReview';
import { supportChat } from '@/platform/supportChat';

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
          storeReview
            .ask({ appStoreId: settings.appStoreID, androidPackage: settings.androidPackage })
            .catch(() => {});
          dispatch(setIsRatedForPopup());
        },
      },
      {
        text: 'Send us feedback',
        onPress: () => {
          supportChat.open(settings.supportEmail).catch(() => showDefaultError());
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
