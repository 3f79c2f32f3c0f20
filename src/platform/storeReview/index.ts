import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Platform } from 'react-native';
import { links } from '../links';
import type { StoreReview } from './types';

export const storeReview: StoreReview = {
  ask: async ({ appStoreId, androidPackage }) => {
    if (await isAvailableAsync()) return requestReview();
    await links.open(
      Platform.OS === 'ios'
        ? `https://apps.apple.com/app/id${encodeURIComponent(appStoreId)}?action=write-review`
        : `https://play.google.com/store/apps/details?id=${encodeURIComponent(androidPackage)}`,
    );
  },
};
