/*
 * Hands the link rows to NotificationList as its header, along with their placeholders and the
 * flag for loading counts, so that the list decides which of the two to show. The page's own state
 * is the push permission, checked when the page gains focus. While that permission is missing, the
 * page header offers a link to the settings.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { textStyle } from '@/core/theme';
import { links } from '@/platform/links';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';
import { CounterPlaceholders, Counters } from './Counters';
import { NotificationList } from './NotificationList';

/** The notifications centre: links to the other notification lists, above the main list. */
export function AlertsTabPage({ navigation }: { navigation: NavigationHandle }) {
  const isCounting = useSelector(
    ({ notifications }) => notifications.loadingNotificationTypeObject,
  );
  // Starts as true so that the link to the settings doesn't flash up before the check has
  // answered.
  const [isPermitted, setPermitted] = useState(true);
  const isFocused = useIsFocused();
  // The page can stay mounted while another has the focus, so a check on mount alone would miss a
  // permission changed in between. Losing the focus runs the effect too, but then checks nothing.
  useEffect(() => {
    if (isFocused) AppManager.checkPushNotificaitonsPermission(setPermitted);
  }, [isFocused]);

  return (
    <PageContainer>
      <ImageHeader
        heading="Notifications"
        headerWidth="100%"
        imageSource={images['final-images/alerts-icon.png']}
        leftImageScale={1}
        onRightButtonPress={() => links.openSettings().catch(() => AppManager.showDefaultError())}
        rightText="Turn on alerts"
        rightTextStyles={textStyle('regular-semiBold-linkBlue')}
        showBackButton={false}
        showRightText={!isPermitted}
        smallLeftImage
        textAlign="left"
      />
      <NotificationList
        header={<Counters navigation={navigation} />}
        headerPlaceholder={<CounterPlaceholders />}
        loadingHeader={isCounting}
        navigation={navigation}
        screen="main"
      />
    </PageContainer>
  );
}
