import type { TextStyle, ViewStyle } from 'react-native';

// Web-only styles, which native platforms ignore. They must stay out of `StyleSheet.create`, whose
// styles lose to the page's own CSS rules.

/** Removes the focus ring from a field that has a focus style of its own. */
export const withoutFocusRing: TextStyle = { outlineWidth: 0 };

/** Lets a multiline field grow with its text, as it does natively. */
export const autoGrow = { fieldSizing: 'content' } as TextStyle;

/** Moves the focus ring outside a button whose image would cover it. */
export const ringOutside: ViewStyle = { outlineOffset: 2 };
