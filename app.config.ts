// Extends app.json with the publisher's own settings, which the README lists.
import type { ConfigContext } from 'expo/config';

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

export default ({ config }: ConfigContext): ConfigContext['config'] => ({
  ...config,
  // Facebook's sign-in redirects to a URL scheme of its own, `fb<app id>`.
  scheme: [config.scheme ?? [], facebookAppID ? `fb${facebookAppID}` : []].flat(),
  android: { ...config.android, ...links.android, googleServicesFile },
  ios: { ...config.ios, ...links.ios },
});
