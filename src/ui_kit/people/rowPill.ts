import { StyleSheet } from 'react-native';

const styles = StyleSheet.create({
  pill: { borderWidth: 2, minHeight: 36, paddingHorizontal: 4, paddingVertical: 0 },
});

/** Makes a `PillButton` low enough for the row of a person, and no harder to hit. */
export const rowPill = {
  // In a browser it begins within the border.
  hitSlop: { bottom: 6, top: 6 },
  style: styles.pill,
  titleStyle: 'regular-semiBold-darkGrey',
} as const;
