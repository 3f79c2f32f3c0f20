import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { LoadFailed } from './LoadFailed';
import { hasFailed, type LoadStatus } from './LoadStatus';

interface Props {
  loadStatus: LoadStatus;
  /** A sentence that says what could not be loaded. */
  failure: string;
  /** Defaults to a spinner. */
  placeholder?: ReactNode;
  /** Applies to the spinner and the error, which are centred in the available space. */
  style?: StyleProp<ViewStyle>;
}

/** Stands in for content that hasn't loaded: its placeholder, or the error with a retry button. */
export function Pending({ loadStatus, failure, placeholder, style }: Props) {
  if (hasFailed(loadStatus)) {
    return (
      <LoadFailed
        onRetry={() => loadStatus.tryAgain()}
        reason={loadStatus.reason}
        style={[styles.room, style]}
        title={failure}
      />
    );
  }
  return (
    placeholder ?? (
      <View aria-busy style={[styles.room, styles.spinner, style]}>
        <ActivityIndicator aria-label="Loading" color={colours.darkGrey} size="small" />
      </View>
    )
  );
}

const styles = StyleSheet.create({
  room: { flexGrow: 1, justifyContent: 'center' },
  spinner: { padding: 24 },
});
