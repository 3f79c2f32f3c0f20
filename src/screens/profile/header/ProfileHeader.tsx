import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { uploadOwnPicture } from '@/state/user/ownPicture';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { choosePicture } from '@/ui_kit/images/choosePicture';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { type Sheet, type ViewName, viewsOf } from '../views';
import { NameBlock, NameBlockPlaceholder } from './NameBlock';
import { type BandProps, ProfileBand } from './ProfileBand';
import { OthersButtons, OwnButtons } from './ProfileButtons';
import { ProfileStats } from './ProfileStats';
import { ProfileTabBar } from './ProfileTabBar';

interface Props extends BandProps {
  view: ViewName;
  onView: (view: ViewName) => void;
  onSheet: (sheet: Sheet) => void;
}

const changePicture = () => choosePicture({ onPicked: (image) => uploadOwnPicture(image) });

/** A profile's picture, counts, name, action buttons and view tabs. */
export function ProfileHeader(props: Props) {
  const { userID, profile, isOwnAccount, isPodcaster, view, onView, navigation } = props;
  const isNarrow = useNarrowWindow();
  const openFollows = (isFollowers: boolean) => () =>
    AppManager.gotoPage(navigablePages.followers, { userID, isFollowers }, false, navigation);

  return (
    <View testID="profile-header">
      <ProfileBand {...props} />
      <View style={styles.about}>
        <View style={[styles.identity, { gap: isNarrow ? 2 : 24 }]}>
          <View style={styles.picture}>
            {profile ? (
              <ProfilePicture
                onPress={isOwnAccount ? changePicture : undefined}
                size={size}
                source={AppManager.getImageURI(profile.user_image)}
              />
            ) : (
              <Placeholder height={size} radius={size / 2} width={size} />
            )}
          </View>
          <ProfileStats
            onFollowers={profile && openFollows(true)}
            onFollowing={profile && openFollows(false)}
            profile={profile}
          />
        </View>
        {profile ? (
          <NameBlock navigation={navigation} profile={profile} />
        ) : (
          <NameBlockPlaceholder />
        )}
        <View style={styles.buttons}>
          {isOwnAccount ? <OwnButtons {...props} /> : <OthersButtons {...props} />}
        </View>
      </View>
      <ProfileTabBar active={view} tabs={viewsOf(isPodcaster)} toggle={onView} />
      {isOwnAccount && <CreateLink {...props} />}
    </View>
  );
}

/** Hidden while the view is empty, because the empty state has its own create button. */
function CreateLink({ view, onSheet }: Props) {
  const isFilled = useSelector(({ groups, playlistsIDCache }) =>
    Boolean((view === 'Groups' ? groups.userGroupMembership : playlistsIDCache)?.length),
  );
  const link = createLinks[view];
  if (!link || !isFilled) return null;
  return (
    <PressArea onPress={() => onSheet(link.sheet)} style={styles.link}>
      <ScaledIcon source={sharedPictures.add} />
      <Text style={styles.linkTitle}>{link.title}</Text>
    </PressArea>
  );
}

const createLinks: Partial<Record<ViewName, { title: string; sheet: Sheet }>> = {
  Groups: { title: 'Create a Group', sheet: 'createGroup' },
  Lists: { title: 'Create new list', sheet: 'createList' },
};

const { padding, profilePicSize: size } = CorValues;

const styles = StyleSheet.create({
  about: { gap: 12, paddingBottom: 8, paddingHorizontal: padding },
  identity: { alignItems: 'flex-end', flexDirection: 'row' },
  picture: {
    backgroundColor: colours.white,
    borderRadius: size / 2,
    boxShadow: `0 0 0 3px ${colours.white}`,
    marginTop: -0.4 * size,
  },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 2 },
  link: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: 10,
    height: 44,
    marginBottom: -8,
    marginTop: 8,
    paddingHorizontal: padding,
  },
  linkTitle: textStyle('18-semiBold-linkBlue'),
});
