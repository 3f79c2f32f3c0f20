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

export const alerts = alertQueue(function open(alert, press) {
  whenActive(() =>
    Alert.alert(
      alert.title,
      alert.message,
      alert.buttons.map((button) => ({
        text: button.text,
        onPress: () => press(button),
        style: button.isCancel ? 'cancel' : 'default',
      })),
      {
        cancelable: false,
        // The user can't dismiss it, but Android does so when it destroys the activity.
        onDismiss: () => open(alert, press),
      },
    ),
  );
});
