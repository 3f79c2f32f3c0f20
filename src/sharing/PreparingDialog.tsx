import { useContext } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { appWindow, useIsOnTop } from '@/core/device/topWindow';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { SheetState } from '@/ui_kit/frames/SheetState';

/**
 * Covers its parent while a share link is being created. It is mounted both in the app and in the
 * share menu's sheet, and shows only in the topmost window.
 */
export function PreparingDialog() {
  const isLoading = useSelector(({ social }) => social.loading);
  const isInSheet = useContext(SheetState) !== undefined;
  const isVisible = useIsOnTop(appWindow) !== isInSheet;
  if (!isLoading || !isVisible) return null;
  return (
    <View accessibilityViewIsModal style={styles.cover}>
      <View aria-live="polite" role="alert" style={styles.card}>
        <Text style={styles.text}>Preparing your content to share...</Text>
        <ActivityIndicator color={colours.darkGrey} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    backgroundColor: `${colours.black}33`,
    justifyContent: 'center',
    padding: CorValues.doublePadding,
  },
  card: {
    backgroundColor: colours.white,
    borderRadius: CorValues.borderRadiusPill,
    gap: CorValues.padding,
    padding: CorValues.onBoardingPadding,
  },
  text: { ...textStyle('large-semiBold-black'), textAlign: 'center' },
});
