import { Linking, Platform } from 'react-native';
import Share, { Social } from 'react-native-share';
import type { SocialApps } from './types';

/** The OS reveals whether an app is installed only if app.json declares it. */
const apps = {
  facebook: { android: 'com.facebook.katana', ios: 'fb://' },
  twitter: { android: 'com.twitter.android', ios: 'twitter://' },
  instagram: { android: 'com.instagram.android', ios: 'instagram-stories://share' },
};

const isAndroid = Platform.OS === 'android';

export const socialApps: SocialApps = {
  isInstalled: async (app) =>
    isAndroid
      ? (await Share.isPackageInstalled(apps[app].android)).isInstalled
      : Linking.canOpenURL(apps[app].ios),
  post: async (app, post) => {
    await Share.shareSingle({
      ...post,
      social: app === 'facebook' ? Social.Facebook : Social.Twitter,
    });
  },
  // Pass no empty sticker or video: iOS would try to load them as images, and crash.
  beginStory: async (story) => {
    await Share.shareSingle({
      ...story,
      social: Social.InstagramStories,
      forceDialog: isAndroid,
      // On Android other apps can read the picture only from the internal cache folder.
      useInternalStorage: true,
    });
  },
};
