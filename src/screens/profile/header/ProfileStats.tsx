import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import type { Profile } from '../useProfile';

interface Props {
  profile: Profile | undefined;
  onFollowers?: () => void;
  onFollowing?: () => void;
}

/** The three counts beside the picture. */
export function ProfileStats({ profile, onFollowers, onFollowing }: Props) {
  const columns = [
    { label: 'Followers', count: profile?.follower_count, onPress: onFollowers },
    { label: 'Following', count: profile?.following_count, onPress: onFollowing },
    { label: 'Listens', count: profile?.listen_count },
  ];
  return (
    <View style={styles.row}>
      {columns.map(({ label, count = 0, onPress }) => (
        <PressArea disabled={!onPress} key={label} onPress={onPress} style={styles.column}>
          <Text numberOfLines={1} style={styles.count}>
            {profile ? count : '---'}
          </Text>
          <Text style={styles.label}>{label}</Text>
        </PressArea>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', justifyContent: 'space-around' },
  column: { alignItems: 'center', justifyContent: 'flex-end', minHeight: 48 },
  count: textStyle('extraLarge-bold-headingBlack'),
  label: textStyle('regular-regular-black'),
});
