import type { TextStyle, ViewStyle } from 'react-native';

// Phones pass over them all. They must stay outside of `StyleSheet.create`: what is inside gives way to
// the page's own rules.

/** For a field that shows by itself that it has the focus. */
export const withoutRing: TextStyle = { outlineWidth: 0 };

/** Lets a field of several lines grow with its text, as a phone's does. */
export const growing = { fieldSizing: 'content' } as TextStyle;

/** For a button that a picture fills, which would cover the ring of the focus. */
export const ringOutside: ViewStyle = { outlineOffset: 2 };
