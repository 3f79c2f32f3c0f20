import type { TextStyle } from 'react-native';

// Phones pass over both. They must stay outside of `StyleSheet.create`: what is inside gives way to
// the page's own rules.

/** For a field that shows by itself that it has the focus. */
export const withoutRing: TextStyle = { outlineWidth: 0 };

/** Lets a field of several lines grow with its text, as a phone's does. */
export const growing = { fieldSizing: 'content' } as TextStyle;
