import type { ReactNode, Ref } from 'react';
import type { ScrollViewInstance, ScrollViewProps } from 'react-native';

/** Fills the room that it is given, less what the keyboard covers of it. */
export interface AboveKeyboardProps {
  /** Points at its lower edge that may go below the keyboard all the same. */
  spare?: number;
  children?: ReactNode;
}

/** Scrolls the line that is being written into view. It keeps its size, so nothing in it moves. */
export interface FieldScrollProps extends ScrollViewProps {
  /** Points that stay free between that line and the keyboard; 100 without it, for suggestions. */
  room?: number;
  ref?: Ref<ScrollViewInstance>;
}

/** For the bottom of a page: rides on the keyboard, over what lies above it. */
export interface OnKeyboardProps {
  /** Points from its lower edge to that of the window. */
  fromBottom: number;
  children?: ReactNode;
}
