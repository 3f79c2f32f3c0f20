import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ringOutside } from '../browserStyles';
import { PressArea } from '../buttons/PressArea';

interface Props {
  start?: ReactNode;
  picture: ReactNode;
  name: ReactNode;
  /** The text below the name, limited to `lines` lines. */
  below?: string | null;
  lines?: number;
  onPress?: () => void;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Layout only, without data: shared by `PersonRow`, `UserListItem` and their placeholder. */
export const PersonRowLayout = ({
  start,
  picture,
  name,
  below,
  lines = 1,
  onPress,
  children,
  style,
}: Props) => (
  <View style={[styles.row, style]}>
    {start}
    <View style={styles.picture}>{picture}</View>
    <PressArea disabled={!onPress} onPress={onPress} style={[styles.texts, ringOutside]}>
      {name}
      {below ? (
        <Text numberOfLines={lines} style={styles.below}>
          {below}
        </Text>
      ) : null}
    </PressArea>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    columnGap: CorValues.halfPadding,
    flexDirection: 'row',
    marginHorizontal: CorValues.padding,
  },
  picture: { marginVertical: CorValues.halfPadding },
  texts: { flex: 1, justifyContent: 'center', minHeight: 44, paddingVertical: 4 },
  below: { ...textStyle('regular-medium-darkIconGrey'), lineHeight: 18 },
});
