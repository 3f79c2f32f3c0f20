import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { type TextStyleKey, textStyle } from '@/core/theme';
import { UserBadges } from './UserBadges';

interface Props {
  children: ReactNode;
  isInfluencer?: boolean;
  userType?: string;
  look?: TextStyleKey;
}

/** A one-line name followed by its badges. It is truncated so that the badges stay visible. */
export const PersonName = ({ children, look = 'regular-bold-headingBlack', ...badges }: Props) => (
  <View style={styles.line}>
    <Text numberOfLines={1} style={[textStyle(look), styles.name]}>
      {children}
    </Text>
    <UserBadges {...badges} />
  </View>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', maxWidth: '100%' },
  name: { flexShrink: 1 },
});
