import { openSupportChat } from '@/core/addresses/supportChat';
import { resetRatingsSessionCount } from '@/core/appState/actions';
import { setIsRatedForPopup } from '@/core/appState/requests';
import { maxRatingsSessionCount } from '@/core/constants/lists';
import { platformIsIOS } from '@/core/device/window';
import { settings } from '@/core/settings';
import { dispatch, getState } from '@/core/store';
import { alerts } from '@/platform/alerts';
import { storeReview } from '@/platform/storeReview';

/** Alerts are queued, so without this a second prompt would follow the first. */
let isShown = false;

/** Prompts for an app store rating, once the user has had enough sessions and hasn't rated yet. */
export function RateAppPrompt(): void {
  const { doNotAskForRating, ratingsSessionCount } = getState().app;
  if (isShown || doNotAskForRating || ratingsSessionCount !== maxRatingsSessionCount) return;

  isShown = true;
  const closing = (act: () => void) => () => {
    isShown = false;
    act();
  };
  const store = platformIsIOS() ? 'App Store' : 'Play Store';
  alerts.show({
    title: 'Enjoying Sonavera?',
    message: `It would mean a lot to us if you would rate us on the ${store}.`,
    buttons: [
      {
        text: 'Rate Sonavera',
        onPress: closing(() => {
          storeReview
            .ask({ appStoreId: settings.appStoreID, androidPackage: settings.androidPackage })
            .catch(() => {});
          dispatch(setIsRatedForPopup());
        }),
      },
      {
        text: 'Send us feedback',
        onPress: closing(() => {
          openSupportChat();
          dispatch(setIsRatedForPopup());
        }),
      },
      {
        text: 'Not yet',
        isCancel: true,
        onPress: closing(() => dispatch(resetRatingsSessionCount())),
      },
    ],
  });
}
