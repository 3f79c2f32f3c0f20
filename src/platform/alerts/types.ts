export type AlertButton = { text: string; onPress?: () => void };

export type Alert = {
  title: string;
  message: string;
  /** One to three, in reading order. */
  buttons: AlertButton[];
};

export type Alerts = {
  /** Shows the alert, after those that are still open. */
  show(alert: Alert): void;
};
