// Adds to app.json what belongs to whoever publishes the app. The README has these settings.
import type { ConfigContext } from 'expo/config';

const { LINK_HOST: host, GOOGLE_SERVICES_FILE: googleServicesFile } = process.env;

const facebookAppID = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID;

/** Share links are web addresses: a phone gives them to the app that their host vouches for. */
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
  // Facebook's sign-in leads back to a scheme of its own making.
  scheme: [config.scheme ?? [], facebookAppID ? `fb${facebookAppID}` : []].flat(),
  android: { ...config.android, ...links.android, googleServicesFile },
  ios: { ...config.ios, ...links.ios },
});
