import { type ColorValue, StyleSheet, View } from 'react-native';
import { platformIsIOS } from '@/core/device/window';

const height = 200;

/** First in a list's header: what iOS shows above it while the list is pulled. */
export const PullBackdrop = ({ colour }: { colour: ColorValue }) =>
  platformIsIOS() && <View style={[styles.backdrop, { backgroundColor: colour }]} />;

/** For the refresh control of such a list. */
export const overBackdrop = (colour: ColorValue, isRefreshing: boolean) =>
  platformIsIOS() && [{ backgroundColor: colour }, isRefreshing && styles.raised];

const styles = StyleSheet.create({
  backdrop: { height, left: 0, position: 'absolute', right: 0, top: -height },
  // The backdrop would cover its spinner.
  raised: { zIndex: 1 },
});
