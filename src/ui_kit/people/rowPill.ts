import { StyleSheet } from 'react-native';

const styles = StyleSheet.create({
  pill: { borderWidth: 2, minHeight: 36, paddingHorizontal: 4, paddingVertical: 0 },
});

/** Props that make a `PillButton` short enough for a person's row, with a full touch area. */
export const rowPill = {
  // On the web, `hitSlop` is measured from inside the border.
  hitSlop: { bottom: 6, top: 6 },
  style: styles.pill,
  titleStyle: 'regular-semiBold-darkGrey',
} as const;
