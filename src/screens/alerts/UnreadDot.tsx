import { StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';

export const UnreadDot = () => <View aria-label="Unread" role="img" style={styles.dot} />;

const styles = StyleSheet.create({
  dot: { backgroundColor: colours.inputBorderBlue, borderRadius: 6, height: 12, width: 12 },
});
