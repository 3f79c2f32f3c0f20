import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import type { NavigationHandle } from '@/core/navigation';
import { LeftToRight } from '@/core/text/LeftToRight';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { images } from '../images/images';
import { PersonName } from './PersonName';
import { PersonRowLayout } from './PersonRowLayout';
import { ProfilePicture } from './ProfilePicture';
import { openProfile } from './person';
import { type ControlProps, UserListItemControl } from './UserListItemControl';

interface Props extends ControlProps {
  navigation?: NavigationHandle | null;
  /** The path of the profile picture; null shows the default picture. */
  profileImage?: string | null;
  shortBio?: string | null;
  influencer?: boolean;
  userType?: string;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  userHandle?: string;
  /** Shows the handle instead of the bio. */
  searchView?: boolean;
}

/**
 * The compact row for a person, built from separate props. Unlike `PersonRow`, it opens the profile
 * by itself and picks its own control by `userItemCCType`.
 */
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
  const open = () => openProfile(userID, navigation);

  const handle = `@${userHandle?.trim() ?? ''}`;
  const isDescription = userItemCCType === 'description' && !searchView;
  const bio = shortBio && userItemCCType === 'select' ? `@${shortBio}` : shortBio;
  const secondLine = searchView ? handle : bio;

  return (
    <PersonRowLayout
      below={secondLine}
      lines={isDescription ? 2 : 1}
      name={
        <PersonName
          isInfluencer={influencer}
          look={isDescription ? '19-bold-headingBlack' : undefined}
          userType={userType}
        >
          {username.trim()}
          {isDescription && (
            <Text style={textStyle('regular-regular-black')}>
              <LeftToRight>{handle}</LeftToRight>
            </Text>
          )}
        </PersonName>
      }
      onPress={open}
      picture={
        <ProfilePicture
          onPress={open}
          size={CorValues.smallProfilePicSize}
          source={
            profileImage === null
              ? images['final-images/default-profile-image.png']
              : getImageURI(profileImage)
          }
        />
      }
      style={style}
    >
      <UserListItemControl {...control} />
    </PersonRowLayout>
  );
});
