import { StyleSheet, View } from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { Placeholder } from '../loading/Placeholder';
import { UserBadges } from '../people/UserBadges';
import type { MentionCandidate } from './candidates';

interface Props {
  user: MentionCandidate;
  onPress: (user: MentionCandidate) => void;
}

/** One suggested user in the mention list. */
export function CandidateRow({ user, onPress }: Props) {
  const { first_name = '', last_name = '', username, profile_image, user_type } = user;
  const name = `${first_name} ${last_name}`.trim();
  return (
    <PressArea
      aria-label={`${name} @${username}`.trim()}
      onPress={() => onPress(user)}
      style={styles.row}
    >
      <AppImage
        source={
          profile_image ? getImageURI(profile_image) : images['final-images/profile_icon.png']
        }
        style={styles.picture}
      />
      <View style={styles.name}>
        <Text numberOfLines={1} style={[textStyle('large-bold-black'), styles.cut]}>
          {name}
        </Text>
        <UserBadges
          isInfluencer={user.is_influencer && user_type !== 'podcaster'}
          userType={user_type}
        />
      </View>
      <Text numberOfLines={1} style={styles.username}>
        @{username}
      </Text>
    </PressArea>
  );
}

export const CandidatePlaceholders = () =>
  (['70%', '50%', '60%'] as const).map((width) => (
    <View key={width} style={styles.bar}>
      <Placeholder width={width} />
    </View>
  ));

const pictureSize = 0.6 * CorValues.commentProfilePicSize;

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 44 },
  picture: { borderRadius: pictureSize / 2, height: pictureSize, width: pictureSize },
  name: { alignItems: 'center', flexDirection: 'row', flexShrink: 1 },
  cut: { flexShrink: 1 },
  // The username tells people with the same name apart, so the display name is truncated first.
  username: { ...textStyle('large-regular-darkTextGrey'), flexShrink: 0, maxWidth: '50%' },
  bar: { paddingVertical: 7 },
});
