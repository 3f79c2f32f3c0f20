import { requireOptionalNativeModule } from 'expo';
import { AppState } from 'react-native';

/** Our own native module, in modules/opened-links. `take` returns each URL once. */
const openedLinks = requireOptionalNativeModule<{ take(): string | null }>('SonaveraOpenedLinks');

/**
 * Reports each URL that opens the app, also in a new activity after the old one was destroyed.
 * Android delivers a URL before it resumes the activity, which changes the app's state.
 */
export function watchURLs(listener: (url: string) => void): void {
  const takeURL = () => {
    const url = openedLinks?.take();
    if (url) listener(url);
  };
  AppState.addEventListener('change', takeURL);
  takeURL();
}
