import { useEffect } from 'react';
import Toast, { type ToastConfig, type ToastShowParams } from 'react-native-toast-message';
import { ToastMessageTypes } from '../constants/notices';
import { appWindow, useIsOnTop } from '../device/topWindow';
import { useInsets } from '../device/useInsets';
import { noteErrorShown } from '../dialogs/lastErrorShown';
import { ToastMessage, type ToastType } from './ToastMessage';

/** The message that is on the screen. */
let shown: ToastShowParams | undefined;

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
  noteErrorShown();
  shown = { type: kind, text1: title, text2: body, autoHide, visibilityTime };
  Toast.show(shown);
}

/** Says that what the user asked for didn't happen, and why, where that is known. */
export const showFailure = (reason?: string): void =>
  showToast(ToastMessageTypes.ERROR, 'An error has occurred.', reason);

/** A `showFailure` that first names what wasn't done, for a user who may be on another page by then. */
export const failureToast =
  (what?: string) =>
  (reason?: string): void =>
    showFailure([what, reason].filter(Boolean).join(' '));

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

/** Draws the messages in a window while that is the topmost, below the status bar or the island. */
export function Toasts({ windowID = appWindow }: { windowID?: string }) {
  const isOnTop = useIsOnTop(windowID);
  const topOffset = Math.max(40, useInsets().top + 8);

  // A message outlasts the window that it came in.
  useEffect(() => {
    if (isOnTop && shown) Toast.show(shown);
  }, [isOnTop]);

  return isOnTop && <Toast config={toastConfig} onHide={forget} topOffset={topOffset} />;
}

function forget() {
  shown = undefined;
}

export { ToastMessage };
