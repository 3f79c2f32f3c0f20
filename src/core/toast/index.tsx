import Toast, { type ToastConfig } from 'react-native-toast-message';
import { ToastMessageTypes } from '../constants/notices';
import { useInsets } from '../device/useInsets';
import { noteSaid } from '../dialogs/lastSaid';
import { ToastMessage, type ToastType } from './ToastMessage';

/**
 * The one entry for short messages. Only errors reach the screen; what went well shows by itself,
 * and the other kinds are accepted in silence.
 */
export function showToast(
  kind: ToastType = ToastMessageTypes.INFO,
  title = '',
  body = '',
  autoHide = true,
  visibilityTime?: number,
): void {
  if (kind !== ToastMessageTypes.ERROR) return;
  noteSaid();
  Toast.show({ type: kind, text1: title, text2: body, autoHide, visibilityTime });
}

/** Says that what the user asked for didn't happen, and why, where that is known. */
export const showFailure = (reason?: string): void =>
  showToast(ToastMessageTypes.ERROR, 'An error has occurred.', reason);

/** The host draws a message also while there is none. */
const renderer = (type: ToastType) => (toast: { text1?: string; text2?: string; hide(): void }) =>
  toast.text1 ? (
    <ToastMessage body={toast.text2} onHide={toast.hide} title={toast.text1} type={type} />
  ) : null;

export const toastConfig: ToastConfig = {
  success: renderer('success'),
  error: renderer('error'),
  info: renderer('info'),
};

/** Draws the messages, below the status bar or the island. */
export function Toasts() {
  return <Toast config={toastConfig} topOffset={Math.max(40, useInsets().top + 8)} />;
}

export { ToastMessage };
