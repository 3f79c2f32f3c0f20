export type AlertButton = {
  text: string;
  onPress?: () => void;
  /** What backing out of the alert stands for. A single button always is. */
  isCancel?: boolean;
};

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
