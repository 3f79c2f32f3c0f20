import { StyleSheet, View } from 'react-native';
import { mapNotificationTypeToUserSettings, notificationTypes } from '@/core/constants/notices';
import { useSelector } from '@/core/store';
import { CorValues } from '@/core/theme';
import { updateNotification } from '@/state/user/ownSettings';
import { SettingsOptionRow } from './settingsRows';
import { usePushSwitch } from './usePushSwitch';

const kinds = [
  ['Recommendations from friends', notificationTypes.recommendation],
  ['New follow requests', notificationTypes.followRequest],
  ['New followers', notificationTypes.followAlert],
  ['When friends join', notificationTypes.friendJoin],
  ['New comments', notificationTypes.newComment],
  ['New review from friends', notificationTypes.newReview],
  ['New mentions from friends', notificationTypes.thoughtMention],
  ['New episodes', notificationTypes.updatedPodcast],
  ['New group posts', notificationTypes.groupShare],
  ['Automatic recommendations', notificationTypes.autoRecommend],
  ['Trending episodes', notificationTypes.trendingEpisode],
  ['Friend listens', notificationTypes.followerListen],
] as const;

/** The main push notification switch and, while it is on, a switch for each notification type. */
export function NotificationSettings() {
  const own = useSelector(({ userProfileData }) => userProfileData);
  const push = usePushSwitch();
  return (
    <>
      <SettingsOptionRow
        {...push}
        description="Enable push notifications to be notified when you receive a recommendation from your friends."
        heading="Enable push notifications"
        isLast={!push.isOn}
      />
      {push.isOn && (
        <View style={styles.kinds}>
          {kinds.map(([label, type], index) => (
            <SettingsOptionRow
              description={label}
              isLast={index === kinds.length - 1}
              isOn={own?.[mapNotificationTypeToUserSettings[type]] ?? true}
              key={type}
              onSwitch={(isOn) => updateNotification(type, isOn)}
            />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  kinds: { paddingBottom: CorValues.halfPadding, paddingLeft: CorValues.padding },
});
