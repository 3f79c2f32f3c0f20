import { useEffect } from 'react';
import { AccessibilityInfo } from 'react-native';
import Toast, { type ToastConfig, type ToastShowParams } from 'react-native-toast-message';
import { ToastMessageTypes } from '../constants/notices';
import { appWindow, useIsOnTop } from '../device/topWindow';
import { useInsets } from '../device/useInsets';
import { platformIsIOS } from '../device/window';
import { noteErrorShown } from '../dialogs/lastErrorShown';
import { ToastMessage, type ToastType } from './ToastMessage';

/** The toast that is currently visible. */
let shown: ToastShowParams | undefined;

/**
 * Shows a toast, but only for errors. Other kinds are ignored: a success is visible by its effect.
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
  // Android reads the toast by itself. Queued, because VoiceOver still speaks about the press.
  if (platformIsIOS()) {
    AccessibilityInfo.announceForAccessibilityWithOptions(`${title} ${body}`, { queue: true });
  }
}

/** Hides the visible toast, if there is one. */
export const hideToast = (): void => Toast.hide();

/** Shows an error toast for a failed user action, with the reason if there is one. */
export const showFailure = (reason?: string): void =>
  showToast(ToastMessageTypes.ERROR, 'An error has occurred.', reason);

/**
 * Returns a `showFailure` that first names what failed, as the user may be on another page by then.
 */
export const failureToast =
  (what?: string) =>
  (reason?: string): void =>
    showFailure([what, reason].filter(Boolean).join(' '));

/** The library calls the renderer even while there is no toast. */
const renderer = (type: ToastType) => (toast: { text1?: string; text2?: string; hide(): void }) =>
  toast.text1 ? (
    <ToastMessage body={toast.text2} onHide={toast.hide} title={toast.text1} type={type} />
  ) : null;

export const toastConfig: ToastConfig = {
  success: renderer('success'),
  error: renderer('error'),
  info: renderer('info'),
};

/** Leaves room for a page's header: after an error, "Save" is often pressed again. */
const headerHeight = 70;

/** Renders the toasts in a window while it is the topmost, below the page's header. */
export function Toasts({ windowID = appWindow }: { windowID?: string }) {
  const isOnTop = useIsOnTop(windowID);
  const topOffset = useInsets().top + headerHeight + 8;

  // Shows the current toast again when another window becomes the topmost.
  useEffect(() => {
    if (isOnTop && shown) Toast.show(shown);
  }, [isOnTop]);

  return isOnTop && <Toast config={toastConfig} onHide={forget} topOffset={topOffset} />;
}

function forget() {
  shown = undefined;
}

export { ToastMessage };
