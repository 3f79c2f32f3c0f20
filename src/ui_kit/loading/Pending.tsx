import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { LoadFailed } from '../lists/LoadFailed';
import { hasFailed, type LoadStatus } from './LoadStatus';

interface Props {
  loadStatus: LoadStatus;
  /** What could not be loaded, as a sentence. */
  failure: string;
  /** A spinner when left out. */
  placeholder?: ReactNode;
  /** Of the spinner and the failure, which stand in the middle of the room that they have. */
  style?: StyleProp<ViewStyle>;
}

/** In the place of what isn't there: its placeholder, or that it didn't come. */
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
