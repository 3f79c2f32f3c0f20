import { Alert } from 'react-native';
import type { Alerts } from './types';

export const alerts: Alerts = {
  show: ({ title, message, buttons }) =>
    Alert.alert(
      title,
      message,
      buttons.map(({ text, onPress, isCancel }) => ({
        text,
        onPress: () => onPress?.(),
        style: isCancel ? 'cancel' : 'default',
      })),
      { cancelable: false },
    ),
};
