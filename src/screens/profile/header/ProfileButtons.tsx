import { StyleSheet } from 'react-native';
import { navigablePages, searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import { PillButton, pillColours } from '@/ui_kit/buttons/PillButton';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { rowPill } from '@/ui_kit/people/RowButton';
import { followOf } from '@/ui_kit/people/useFollow';
import type { Profile } from '../useProfile';
import type { Sheet } from '../views';

interface Props {
  userID: number;
  profile: Profile | undefined;
  onSheet: (sheet: Sheet) => void;
  navigation: NavigationHandle;
}

export const OwnButtons = ({ profile, onSheet, navigation }: Props) => (
  <>
    <Button
      look="outlined"
      onPress={() => AppManager.gotoPage(navigablePages.editProfile, {}, false, navigation)}
      testID="edit-profile-button"
      title="Edit profile"
    />
    {profile?.user_type === 'podcaster' && !AppManager.platformIsIOS() && (
      <Button
        look="filled"
        onPress={() => onSheet('tipJarServices')}
        title={profile.tip_jars?.length ? 'Edit tip jar' : 'Add tip jar'}
      />
    )}
    {profile?.user_type === 'listener' && (
      <Button
        look="outlined"
        onPress={() => openSearchTab(navigation, searchPageModes.people)}
        title="Find Friends"
      />
    )}
  </>
);

export function OthersButtons({ userID, profile, onSheet }: Props) {
  const takesTips =
    profile?.has_tip_jar && Boolean(profile.tip_jars?.length) && !AppManager.platformIsIOS();
  return (
    <>
      <FollowButton
        {...followOf({ ...profile, user_id: userID })}
        inUserProfilePage
        parentComponentLoading={!profile}
        style={styles.button}
      />
      {takesTips && <Button look="tip" onPress={() => onSheet('tip')} title="Leave Tip" />}
    </>
  );
}

const { black, followButtonYellow, headingBlack, splashYellow, white } = colours;

const looks = {
  outlined: pillColours(white, black, followButtonYellow),
  filled: pillColours(followButtonYellow, headingBlack),
  tip: pillColours(followButtonYellow, headingBlack, splashYellow),
};

interface ButtonProps {
  title: string;
  look: keyof typeof looks;
  onPress: () => void;
  testID?: string;
}

const Button = ({ look, ...button }: ButtonProps) => (
  <PillButton
    {...button}
    colours={looks[look]}
    hitSlop={rowPill.hitSlop}
    style={[rowPill.style, styles.button]}
    titleStyle="large-semiBold-black"
  />
);

const styles = StyleSheet.create({ button: { flex: 1, height: 40 } });
