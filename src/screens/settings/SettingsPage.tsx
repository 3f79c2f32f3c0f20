import { ScrollView } from 'react-native';
import { currentAppVersion } from '@/core/constants/appInfo';
import { navigablePages } from '@/core/constants/places';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import type { OwnProfileRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { textsOf } from '@/state/user/ownProfile';
import { setApproveFollowers, toggleAutoPlay } from '@/state/user/ownSettings';
import { useAppShare } from '@/ui_kit/buttons/useAppShare';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { BadgeHeader } from '@/ui_kit/headers/BadgeHeader';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { DeleteAccountRow, LogOutRow } from './accountRows';
import { NotificationSettings } from './NotificationSettings';
import {
  SettingsArrowRow,
  SettingsOptionRow,
  SettingsSectionHeader,
  SettingsTextRow,
} from './settingsRows';

export function SettingsPage({ navigation }: PageProps<'SettingsPage'>) {
  const own = useSelector(({ userProfileData }) => userProfileData);
  const shareApp = useAppShare();

  const changePasswordPressed = () =>
    AppManager.gotoPage(navigablePages.changePassword, {}, false, navigation);
  const viewLegalButtonPressed = (initial: 'terms' | 'privacy') =>
    AppManager.gotoPage(navigablePages.legal, { initial }, false, navigation);
  const onBlockedUsers = () =>
    AppManager.gotoPage(navigablePages.blockedUsers, {}, false, navigation);
  const downloadMyInformationPressed = () => own && AppManager.shareWithShareSheet(detailsOf(own));

  return (
    <PageContainer>
      <BadgeHeader
        badgeColour={colours.yellow}
        headerBgColour={colours.white}
        onBack={() => AppManager.goBackPage(1, navigation)}
        picture={images['final-images/cartoon-cog-icon.png']}
        pictureSize={0.7}
        title="Settings"
        titleStyle="plainHeaderTitle-semiBold-headingBlack"
      />
      <ScrollView showsVerticalScrollIndicator={false}>
        <SettingsSectionHeader title="HELP" />
        <SettingsArrowRow isLast label="Talk with us" onPress={AppManager.openSupportChat} />

        <SettingsSectionHeader title="PRIVACY" />
        <SettingsOptionRow
          description="Switch this on if you prefer to approve people before they can follow you."
          heading="Make Account Private"
          isOn={own?.approve_followers}
          onSwitch={(isOn) => setApproveFollowers(isOn)}
        />
        <DeleteAccountRow />

        <SettingsSectionHeader title="NOTIFICATIONS" />
        <NotificationSettings />

        <SettingsSectionHeader title="GENERAL" />
        <SettingsOptionRow
          description="Enable auto play to automatically start the next episode when a previous one finishes."
          heading="Enable Auto Play"
          isOn={own?.autoplay_on ?? true}
          onSwitch={(isOn) => toggleAutoPlay(isOn)}
        />
        <SettingsArrowRow label="Change password" onPress={changePasswordPressed} />
        <SettingsArrowRow label="Share app" onPress={shareApp} />
        <SettingsArrowRow label="Terms of use" onPress={() => viewLegalButtonPressed('terms')} />
        <SettingsArrowRow
          label="Privacy policy"
          onPress={() => viewLegalButtonPressed('privacy')}
        />
        <SettingsArrowRow label="Blocked users" onPress={onBlockedUsers} />
        <SettingsArrowRow
          isLast
          label="Download my information"
          onPress={downloadMyInformationPressed}
        />

        <SettingsSectionHeader title="ABOUT" />
        <SettingsTextRow
          font="large-regular-headingBlack"
          label={`Version - ${currentAppVersion}`}
        />
        <LogOutRow />
      </ScrollView>
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

function detailsOf(own: OwnProfileRecord): string {
  const { username, first_name, last_name, phone_number, user_bio } = textsOf(own);
  return [
    'Sonavera user details- ',
    `Username: ${username} `,
    `Name: ${first_name} ${last_name} `,
    `Phone: +${phone_number} `,
    ...(user_bio ? [`Bio: ${user_bio}`] : []),
  ].join('\n');
}
