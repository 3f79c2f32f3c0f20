import { Alert, AppState } from 'react-native';
import { alertQueue } from './alertQueue';

/** Defers `show` until the app is active: Android drops alerts raised in the background. */
function whenActive(show: () => void): void {
  if (AppState.currentState === 'active') {
    show();
    return;
  }
  const changes = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    changes.remove();
    show();
  });
}

export const alerts = alertQueue(({ title, message, buttons }, press) =>
  whenActive(() =>
    Alert.alert(
      title,
      message,
      buttons.map((button) => ({
        text: button.text,
        onPress: () => press(button),
        style: button.isCancel ? 'cancel' : 'default',
      })),
      { cancelable: false },
    ),
  ),
);
