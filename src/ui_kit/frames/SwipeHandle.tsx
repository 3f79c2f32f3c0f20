import { StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';

/** The drag handle at the top of a bottom sheet. */
export const SwipeHandle = () => <View style={styles.bar} />;

const styles = StyleSheet.create({
  bar: {
    alignSelf: 'center',
    backgroundColor: colours.buttonInactiveGrey,
    borderRadius: 12,
    height: 5,
    marginBottom: 16,
    width: 70,
  },
});
