import { device } from '@/platform/device';

/**
 * Addresses and keys of the services behind the app, fixed when it is built. The browser client
 * talks to whoever served it; a phone build needs EXPO_PUBLIC_API_LINK and its siblings.
 */
const ownServer = device.servedFrom;

export const settings = {
  /** Ends in "/", like every base address here. */
  apiLink: process.env.EXPO_PUBLIC_API_LINK ?? ownServer ?? 'https://api.sonavera.example/',
  clientID: process.env.EXPO_PUBLIC_CLIENT_ID ?? 'demo'.repeat(10),
  clientSecret: process.env.EXPO_PUBLIC_CLIENT_SECRET ?? 'demo'.repeat(32),

  pictureStorage:
    process.env.EXPO_PUBLIC_PICTURE_STORAGE ?? ownServer ?? 'https://pictures.sonavera.example/',
  pictureBucket: process.env.EXPO_PUBLIC_PICTURE_BUCKET ?? 'sonavera-media',

  /** The public podcast directory. */
  directoryLink:
    process.env.EXPO_PUBLIC_DIRECTORY_LINK ??
    (ownServer ? `${ownServer}directory/` : 'https://itunes.apple.com/'),

  appstoreURL:
    process.env.EXPO_PUBLIC_APPSTORE_URL ?? 'https://www.sonavera.example/get-the-app/ios',
  playstoreURL:
    process.env.EXPO_PUBLIC_PLAYSTORE_URL ?? 'https://www.sonavera.example/get-the-app/android',

  /**
   * Part of the addresses of an audio host whose queries only count listeners: its episodes are asked
   * for without them.
   */
  stripQueryAudioHostMarker: process.env.EXPO_PUBLIC_STRIP_QUERY_AUDIO_HOST ?? '',

  /** The app as the stores know it, for ratings. */
  appStoreID: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',
  androidPackage: process.env.EXPO_PUBLIC_ANDROID_PACKAGE ?? 'com.sonavera.app',

  analyticsAndroidKey: process.env.EXPO_PUBLIC_ANALYTICS_ANDROID_KEY ?? '',
  analyticsIosKey: process.env.EXPO_PUBLIC_ANALYTICS_IOS_KEY ?? '',
  crashReportsDSN: process.env.EXPO_PUBLIC_CRASH_REPORTS_DSN ?? '',
  pushSenderID: process.env.EXPO_PUBLIC_PUSH_SENDER_ID ?? '',

  /** The networks in which friends are found. */
  facebookLink:
    process.env.EXPO_PUBLIC_FACEBOOK_LINK ??
    (ownServer ? `${ownServer}facebook/` : 'https://www.facebook.com/'),
  facebookGraphLink:
    process.env.EXPO_PUBLIC_FACEBOOK_GRAPH_LINK ??
    (ownServer ? `${ownServer}facebook/` : 'https://graph.facebook.com/'),
  /** Also for stories, which go through the share sheet without it. */
  facebookAppID: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID ?? '',
  twitterLink:
    process.env.EXPO_PUBLIC_TWITTER_LINK ??
    (ownServer ? `${ownServer}twitter/` : 'https://api.twitter.com/'),
  twitterClientID: process.env.EXPO_PUBLIC_TWITTER_CLIENT_ID ?? 'demo0'.repeat(5),
  twitterClientSecret: process.env.EXPO_PUBLIC_TWITTER_CLIENT_SECRET ?? 'demo0'.repeat(10),

  /** Who answers its users' letters. */
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@sonavera.example',
  /** The accounts of the service's own staff, as ids separated by commas. */
  teamUserIDs: process.env.EXPO_PUBLIC_TEAM_USER_IDS ?? '',
};
