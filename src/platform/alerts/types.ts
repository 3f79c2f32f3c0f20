export type AlertButton = {
  text: string;
  onPress?: () => void;
  /**
   * Marks the button that dismissing the alert triggers. A sole button always counts as this one.
   */
  isCancel?: boolean;
};

export type Alert = {
  title: string;
  message: string;
  /** One to three buttons, in reading order. */
  buttons: AlertButton[];
};

export type Alerts = {
  /** Shows the alert once all earlier ones have closed. */
  show(alert: Alert): void;
};
