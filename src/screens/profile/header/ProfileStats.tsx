import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { nounFor } from '@/ui_kit/format/counted';
import type { Profile } from '../useProfile';

interface Props {
  profile: Profile | undefined;
  onFollowers?: () => void;
  onFollowing?: () => void;
}

/** The follower, following and listen counts beside the profile picture. */
export function ProfileStats({ profile, onFollowers, onFollowing }: Props) {
  const { follower_count = 0, following_count = 0, listen_count = 0 } = profile ?? {};
  const columns = [
    { label: nounFor(follower_count, 'Follower'), count: follower_count, onPress: onFollowers },
    { label: 'Following', count: following_count, onPress: onFollowing },
    { label: nounFor(listen_count, 'Listen'), count: listen_count },
  ];
  return (
    <View style={styles.row}>
      {columns.map(({ label, count, onPress }) => (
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
