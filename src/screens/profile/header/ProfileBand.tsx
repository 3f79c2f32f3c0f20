import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { showMenu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { largeIcons } from '@/ui_kit/images/sharedPictures';
import type { Profile } from '../useProfile';

export interface BandProps {
  userID: number;
  /** Undefined while loading. */
  profile: Profile | undefined;
  isOwnAccount: boolean;
  isPodcaster: boolean;
  isTab: boolean;
  navigation: NavigationHandle;
}

export const bandColourOf = (isPodcaster: boolean) =>
  isPodcaster ? colours.podcasterBlue : colours.splashYellow;

/** The band at the top of a profile: blue for a podcaster, yellow for a listener. */
export function ProfileBand(props: BandProps) {
  const { isOwnAccount, isPodcaster, isTab, navigation } = props;
  const picture = isPodcaster ? images['final-images/microphone-icon.png'] : largeIcons.headphones;
  return (
    <ImageHeader
      bigImage
      imageSource={picture}
      onBack={isTab ? undefined : () => AppManager.goBackPage(1, navigation)}
      rightElement={isOwnAccount ? <Cog {...props} /> : <Menu {...props} />}
      style={[styles.band, { backgroundColor: bandColourOf(isPodcaster) }]}
    />
  );
}

const Cog = ({ navigation }: BandProps) => (
  <PressArea
    aria-label="Settings"
    hitSlop={12}
    onPress={() => AppManager.gotoPage(navigablePages.settings, {}, false, navigation)}
    testID="goto-settings-page-button"
  >
    <ScaledIcon size={0.8} source={images['final-images/cog-icon-headingblack.png']} />
  </PressArea>
);

function Menu({ userID, profile: userDetails, navigation }: BandProps) {
  const report = () =>
    AppManager.gotoPage(
      navigablePages.reportUser,
      { userID, itemID: userID, itemType: 'user' },
      false,
      navigation,
    );
  const block = () =>
    AppManager.gotoPage(navigablePages.blockUser, { userID, userDetails }, false, navigation);
  const menu = [
    { text: 'Report this user', action: report },
    { text: 'Block this user', action: block },
  ];
  return (
    <PressArea
      aria-label="Profile options"
      disabled={!userDetails}
      hitSlop={12}
      onPress={() => showMenu(menu)}
    >
      <ScaledIcon size={0.65} source={images['final-images/vertical-submenu-icon.png']} />
    </PressArea>
  );
}

// Leaves room below the back arrow for the profile picture, which overlaps the band.
const styles = StyleSheet.create({ band: { paddingBottom: 24 } });
