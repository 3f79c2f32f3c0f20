// Extends app.json with the publisher's own settings, which the README lists, and with what no
// option of Expo sets.
import type { ConfigContext, ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
  withAppBuildGradle,
  withMainApplication,
} from 'expo/config-plugins';

const { LINK_HOST: host, GOOGLE_SERVICES_FILE: googleServicesFile } = process.env;

const facebookAppID = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID;

/** Share links are https URLs: the OS opens them in the app only if their host verifies the app. */
const links = host
  ? {
      android: {
        intentFilters: [
          {
            action: 'VIEW',
            autoVerify: true,
            category: ['BROWSABLE', 'DEFAULT'],
            data: [{ scheme: 'https', host }],
          },
        ],
      },
      ios: { associatedDomains: [`applinks:${host}`] },
    }
  : {};

/**
 * Changes on the phone that leave the pages as they are: the font size (the app's text has its own),
 * the language, and a connected keyboard. By default Android would recreate the activity, and the
 * user would lose what they are writing. After other changes, such as that of the display size, it
 * has to: React Native doesn't resize the text of mounted views.
 */
const handledChanges = ['fontScale', 'locale', 'navigation'];

/** Without these, Google Play hides an app that may use the camera from devices without one. */
const optionalFeatures = ['android.hardware.camera', 'android.hardware.camera.autofocus'];

const withManifest = (config: ExpoConfig) =>
  withAndroidManifest(config, (mod) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    const handled = [activity['android:configChanges'], ...handledChanges];
    activity['android:configChanges'] = handled.join('|');

    // The app is in English. On a phone in Arabic or Hebrew, its pages would be mirrored.
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(mod.modResults);
    application['android:supportsRtl'] = 'false';

    mod.modResults.manifest['uses-feature'] = optionalFeatures.map((name) => ({
      $: { 'android:name': name, 'android:required': 'false' },
    }));
    return mod;
  });

/** Inserts code into a file of the native project, below the line that matches `anchor`. */
const insert =
  (tag: string, newSrc: string, anchor: RegExp) =>
  <Mod extends { modResults: { contents: string } }>(mod: Mod): Mod => {
    const src = mod.modResults.contents;
    const place = { tag, anchor, offset: 1, comment: '//' };
    mod.modResults.contents = CodeGenerator.mergeContents({ src, newSrc, ...place }).contents;
    return mod;
  };

/** The Kotlin code with which the Android app starts. */
const start = `    // The app is light, as userInterfaceStyle tells iOS. In dark mode Android would draw a grey strip
    // behind its navigation buttons, and dark dialogs.
    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO
    )

    // Sleep or a change of network can kill a connection without a sign. Without pings, each request
    // on it would wait until its timeout, and so would its retries.
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder()
        .pingInterval(30, java.util.concurrent.TimeUnit.SECONDS)
        .build()
    }

    // The player's notifications. Unless their channel exists, expo-audio creates it, and Android's
    // settings show its id.
    androidx.core.app.NotificationManagerCompat.from(this).createNotificationChannel(
      androidx.core.app.NotificationChannelCompat.Builder(
        "expo_audio_channel",
        androidx.core.app.NotificationManagerCompat.IMPORTANCE_LOW
      ).setName("Player").build()
    )`;

const withStart = (config: ExpoConfig) =>
  withMainApplication(config, insert('start', start, /super\.onCreate\(\)/));

/**
 * Gradle reuses the last bundle until a script changes. It doesn't notice other settings or pictures,
 * so an app for the stores could still look for its service on the developer's computer.
 */
const bundleAnew = `tasks.withType(com.facebook.react.tasks.BundleHermesCTask).configureEach {
    outputs.upToDateWhen { false }
}`;

const withNewBundle = (config: ExpoConfig) =>
  withAppBuildGradle(config, insert('bundle', bundleAnew, /apply plugin: "com\.facebook\.react"/));

export default ({ config }: ConfigContext) =>
  withNewBundle(
    withStart(
      withManifest({
        ...(config as ExpoConfig),
        // Facebook's sign-in redirects to a URL scheme of its own, `fb<app id>`.
        scheme: [config.scheme ?? [], facebookAppID ? `fb${facebookAppID}` : []].flat(),
        android: { ...config.android, ...links.android, googleServicesFile },
        ios: { ...config.ios, ...links.ios },
      }),
    ),
  );
