import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ringOutside } from '../fields/browserStyles';
import { images } from '../images/ImageRegistry';
import { PressArea } from '../PressArea';
import { ProfilePicture } from './ProfilePicture';
import { UserBadges } from './UserBadges';
import { type ControlProps, UserRowControl } from './UserRowControl';

interface Props extends ControlProps {
  navigation?: NavigationHandle | null;
  /** The path of their picture; null stands for somebody who has none. */
  profileImage?: string | null;
  shortBio?: string | null;
  userHandle?: string;
  /** Shows the handle, not the bio. */
  searchView?: boolean;
  influencer?: boolean;
  userType?: string;
  style?: StyleProp<ViewStyle>;
}

/** A person in a list: a press on the picture or the texts opens their profile. */
export const UserListItem = memo(function UserListItem({
  navigation,
  profileImage = '',
  shortBio,
  userHandle,
  searchView = false,
  influencer,
  userType,
  style,
  ...control
}: Props) {
  const { userID, username, userItemCCType } = control;
  const openProfile = () => gotoPage(navigablePages.userProfile, { userID }, false, navigation);

  const handle = `@${userHandle?.trim() ?? ''}`;
  const isDescription = userItemCCType === 'description' && !searchView;
  const bio = shortBio && userItemCCType === 'select' ? `@${shortBio}` : shortBio;
  const secondLine = searchView ? handle : bio;

  return (
    <View style={[styles.row, style]}>
      <ProfilePicture
        onPress={openProfile}
        size={CorValues.smallProfilePicSize}
        source={
          profileImage === null
            ? images['final-images/default-profile-image.png']
            : getImageURI(profileImage)
        }
        style={styles.picture}
      />
      <PressArea onPress={openProfile} style={[styles.texts, ringOutside]}>
        <View style={styles.name}>
          <Text
            numberOfLines={1}
            style={[
              textStyle(isDescription ? '19-bold-headingBlack' : 'regular-bold-headingBlack'),
              styles.cut,
            ]}
          >
            {username.trim()}
            {isDescription && <Text style={textStyle('regular-regular-black')}>{handle}</Text>}
          </Text>
          <UserBadges isInfluencer={influencer} userType={userType} />
        </View>
        {secondLine ? (
          <Text
            numberOfLines={isDescription ? 2 : 1}
            style={textStyle('regular-medium-darkIconGrey')}
          >
            {secondLine}
          </Text>
        ) : null}
      </PressArea>
      <UserRowControl {...control} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', marginHorizontal: CorValues.padding },
  picture: { marginRight: CorValues.halfPadding, marginVertical: CorValues.halfPadding },
  texts: {
    flex: 1,
    justifyContent: 'center',
    marginRight: CorValues.halfPadding,
    minHeight: 44,
    paddingVertical: 4,
  },
  name: { alignItems: 'center', flexDirection: 'row' },
  cut: { flexShrink: 1 },
});
