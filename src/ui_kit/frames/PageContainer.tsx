import type { ReactNode } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { crashReports } from '@/platform/crashReports';
import { SafeAreaStrip } from './SafeAreaStrip';
import { useRouteReport } from './useRouteReport';

interface Props {
  children?: ReactNode;
  /** The colour behind the status bar, usually that of the page's header. */
  headerBgColour?: string;

  // Not used by the app yet.

  /** Renders only the children, without the frame. */
  silent?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The root view of nearly every page. The page supplies its own header. */
export const PageContainer = crashReports.timed('PageContainer', MaybeFrame);

function MaybeFrame({ silent = false, ...frame }: Props) {
  return silent ? frame.children : <Frame {...frame} />;
}

function Frame({ children, headerBgColour = colours.white, style }: Omit<Props, 'silent'>) {
  useRouteReport();
  return (
    <View style={[styles.page, style]}>
      <StatusBar barStyle="dark-content" />
      <SafeAreaStrip colour={headerBgColour} edge="top" />
      <View style={styles.body}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { backgroundColor: colours.white, flex: 1 },
});
