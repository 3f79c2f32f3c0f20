// Extends app.json with the publisher's own settings, which the README lists, and with what no
// option of Expo sets.
import type { ConfigContext, ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  CodeGenerator,
  withAndroidManifest,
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

const withHandledChanges = (config: ExpoConfig) =>
  withAndroidManifest(config, (manifest) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(manifest.modResults);
    const handled = [activity['android:configChanges'], ...handledChanges];
    activity['android:configChanges'] = handled.join('|');
    return manifest;
  });

const setLightMode = `    androidx.appcompat.app.AppCompatDelegate.setDefaultNightMode(
      androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO
    )`;

/**
 * The app is light, as `userInterfaceStyle` tells iOS. In dark mode Android would draw a grey strip
 * behind its navigation buttons, and dark dialogs.
 */
const withLightMode = (config: ExpoConfig) =>
  withMainApplication(config, (application) => {
    const { contents } = CodeGenerator.mergeContents({
      src: application.modResults.contents,
      newSrc: setLightMode,
      tag: 'light-mode',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
    });
    application.modResults.contents = contents;
    return application;
  });

export default ({ config }: ConfigContext) =>
  withLightMode(
    withHandledChanges({
      ...(config as ExpoConfig),
      // Facebook's sign-in redirects to a URL scheme of its own, `fb<app id>`.
      scheme: [config.scheme ?? [], facebookAppID ? `fb${facebookAppID}` : []].flat(),
      android: { ...config.android, ...links.android, googleServicesFile },
      ios: { ...config.ios, ...links.ios },
    }),
  );
