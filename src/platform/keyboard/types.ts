import type { ReactNode, Ref } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';

/** A view that fills the available space, minus the part that the keyboard covers. */
export interface AboveKeyboardProps {
  /** Points at the view's bottom that the keyboard may still cover. */
  spare?: number;
  children?: ReactNode;
}

/**
 * A scroll view that keeps the line being typed visible. It doesn't resize, so no content shifts.
 */
export interface FieldScrollProps extends ScrollViewProps {
  /**
   * Gap in points between that line and the keyboard. Defaults to 100, to leave room for
   * suggestions.
   */
  room?: number;
  ref?: Ref<ScrollViewInstance>;
}

/** A bottom bar that moves up with the keyboard, overlapping the content above it. */
export interface OnKeyboardProps {
  /** Distance in points from the bar's bottom edge to the window's. */
  fromBottom: number;
  children?: ReactNode;
}
