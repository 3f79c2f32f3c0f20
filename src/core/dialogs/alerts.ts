import { AppState } from 'react-native';
import { alerts } from '@/platform/alerts';
import { appName } from '../constants/appInfo';
import { getField } from '../records/getField';
import { noteErrorShown } from './lastErrorShown';

export const defaultError =
  'Oops looks like something went wrong! Please check your wifi or reach out to us via the help section.';
const offline =
  "It looks like you're offline, however you can still play your downloaded podcasts. Happy Listening!";

/** True while the offline alert is open, and while the websocket client suppresses it. */
let noInternetConnectionVisible = false;

export function showAlert(text: string, onOk?: () => void): void {
  noteErrorShown();
  alerts.show({ title: appName, message: text, buttons: [{ text: 'Ok', onPress: onOk }] });
}

/** Shows the generic error alert. `_tag` only documents the failed step at the call site. */
export function showDefaultError(_tag?: string): void {
  showAlert(defaultError);
}

/**
 * Shows the offline alert, unless it is already open. Returns false in the background, where it shows
 * nothing: the alert would wait for the user's return, and be wrong by then.
 */
export function showNoInternetError(onClose?: () => void): boolean {
  if (AppState.currentState === 'background') return false;
  if (noInternetConnectionVisible) return true;
  noInternetConnectionVisible = true;
  showAlert(offline, () => {
    noInternetConnectionVisible = false;
    onClose?.();
  });
  return true;
}

export function enableDisableInternetError(visible: boolean): void {
  noInternetConnectionVisible = visible;
}

/**
 * Whether a response of the legacy API reports success. If not, shows its `comments` in an alert.
 */
export function handleDefaultAPIResponse(reply: unknown): boolean {
  if (getField(reply, 'success') === true) return true;
  const comments = getField<string>(reply, 'comments');
  if (comments) showAlert(comments);
  return false;
}
