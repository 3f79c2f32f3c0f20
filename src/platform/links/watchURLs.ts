import { Linking } from 'react-native';

/** Reports the URL that launched the app, then each later one. */
export function watchURLs(listener: (url: string) => void): void {
  Linking.getInitialURL().then((url) => url && listener(url));
  Linking.addEventListener('url', ({ url }) => listener(url));
}
