import { device } from '@/platform/device';

const ownServer = device.servedFrom;

/**
 * URLs and keys of the backend services, fixed at build time. The web client defaults to the origin
 * that served it; a native build needs EXPO_PUBLIC_API_LINK and the related variables.
 */
export const settings = {
  /** Ends in "/", like every base URL here. */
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
   * Identifies, by a substring of its URLs, an audio host whose query strings only track listeners.
   * Its episodes are requested without the query.
   */
  stripQueryAudioHostMarker: process.env.EXPO_PUBLIC_STRIP_QUERY_AUDIO_HOST ?? '',

  /** The app's ids in the App Store and Google Play, for the rating prompt. */
  appStoreID: process.env.EXPO_PUBLIC_APP_STORE_ID ?? '',
  androidPackage: process.env.EXPO_PUBLIC_ANDROID_PACKAGE ?? 'com.sonavera.app',

  analyticsAndroidKey: process.env.EXPO_PUBLIC_ANALYTICS_ANDROID_KEY ?? '',
  analyticsIosKey: process.env.EXPO_PUBLIC_ANALYTICS_IOS_KEY ?? '',
  crashReportsDSN: process.env.EXPO_PUBLIC_CRASH_REPORTS_DSN ?? '',
  pushSenderID: process.env.EXPO_PUBLIC_PUSH_SENDER_ID ?? '',

  /** The social networks that are searched for friends. */
  facebookLink:
    process.env.EXPO_PUBLIC_FACEBOOK_LINK ??
    (ownServer ? `${ownServer}facebook/` : 'https://www.facebook.com/'),
  facebookGraphLink:
    process.env.EXPO_PUBLIC_FACEBOOK_GRAPH_LINK ??
    (ownServer ? `${ownServer}facebook/` : 'https://graph.facebook.com/'),
  /** Also needed to share a story directly; without it, stories use the share sheet. */
  facebookAppID: process.env.EXPO_PUBLIC_FACEBOOK_APP_ID ?? '',
  twitterLink:
    process.env.EXPO_PUBLIC_TWITTER_LINK ??
    (ownServer ? `${ownServer}twitter/` : 'https://api.twitter.com/'),
  twitterClientID: process.env.EXPO_PUBLIC_TWITTER_CLIENT_ID ?? 'demo0'.repeat(5),
  twitterClientSecret: process.env.EXPO_PUBLIC_TWITTER_CLIENT_SECRET ?? 'demo0'.repeat(10),

  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@sonavera.example',
  /** The user ids of the service's staff, separated by commas. */
  teamUserIDs: process.env.EXPO_PUBLIC_TEAM_USER_IDS ?? '',
};
