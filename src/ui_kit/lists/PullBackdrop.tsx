import { type ColorValue, StyleSheet, View } from 'react-native';
import { platformIsIOS } from '@/core/device/window';

const height = 200;

/** The colour that iOS shows above a list during pull-to-refresh. Put it first in the header. */
export const PullBackdrop = ({ colour }: { colour: ColorValue }) =>
  platformIsIOS() && <View style={[styles.backdrop, { backgroundColor: colour }]} />;

/** The refresh control's style for a list with a `PullBackdrop`. */
export const overBackdrop = (colour: ColorValue, isRefreshing: boolean) =>
  platformIsIOS() && [{ backgroundColor: colour }, isRefreshing && styles.raised];

const styles = StyleSheet.create({
  backdrop: { height, left: 0, position: 'absolute', right: 0, top: -height },
  // The backdrop would otherwise cover the spinner.
  raised: { zIndex: 1 },
});
