import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Platform } from 'react-native';
import { links } from '../links';

interface App {
  appStoreId: string;
  androidPackage: string;
}

export const storeReview = {
  /** Shows the system's rating prompt or, where that is unavailable, opens the app's store page. */
  ask: async ({ appStoreId, androidPackage }: App): Promise<void> => {
    if (await isAvailableAsync()) return requestReview();
    await links.open(
      Platform.OS === 'ios'
        ? `https://apps.apple.com/app/id${encodeURIComponent(appStoreId)}?action=write-review`
        : `https://play.google.com/store/apps/details?id=${encodeURIComponent(androidPackage)}`,
    );
  },
};
