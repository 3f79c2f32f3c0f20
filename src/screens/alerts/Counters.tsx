/*
 * Turns the counts held in the store into rows that lead to the other lists. The rows for episodes
 * and group activity are permanent, while those for requests appear when their count is above
 * zero. CounterPlaceholders stands in for the rows during loading and shares their row style, so
 * both have the same height.
 */
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { UnreadDot } from './UnreadDot';

/** Links to the other notification lists, each with its count and unread dot. */
export function Counters({ navigation }: { navigation: NavigationHandle }) {
  const counts = useSelector(({ notifications }) => notifications.notificationTypeObject);
  // This name is also the key of the route parameter passed below, so renaming the variable would
  // change what the page receives.
  const { group_notifications: latestNotificationNum } = counts;
  // A missing count becomes 0 and hides its row, as a real 0 does. `requestCount` is also the
  // parameter that GroupRequestPage shows in its heading until its own list is ready.
  const { follow_request: followers = 0, group_join_request: requestCount = 0 } = counts;
  return (
    <View>
      <NotificationSectionRow
        count={counts.updated_podcast}
        isUnread={counts.updated_podcast_unread}
        onPress={() =>
          AppManager.gotoPage(navigablePages.episodesNotificationPage, {}, false, navigation)
        }
        text="Latest Episodes"
      />
      <NotificationSectionRow
        count={latestNotificationNum}
        isUnread={counts.group_notifications_unread}
        onPress={() =>
          AppManager.gotoPage(
            navigablePages.LatestGroupActivityPage,
            { latestNotificationNum },
            false,
            navigation,
          )
        }
        text="Latest Group Activity"
      />
      {followers > 0 && (
        <NotificationSectionRow
          count={followers}
          isUnread={counts.follow_request_unread}
          onPress={() => AppManager.gotoPage(navigablePages.followRequests, {}, false, navigation)}
          text="New Follow Requests"
        />
      )}
      {requestCount > 0 && (
        <NotificationSectionRow
          count={requestCount}
          isUnread={counts.group_join_request_unread}
          onPress={() =>
            AppManager.gotoPage(
              navigablePages.GroupRequestPage,
              { requestCount },
              false,
              navigation,
            )
          }
          text="New Member Requests"
        />
      )}
    </View>
  );
}

interface RowProps {
  text: string;
  count?: number;
  isUnread?: boolean;
  onPress: () => void;
}

/**
 * The number and the dot are independent: a row without a count can still be unread. `count > 0`
 * yields false for 0, which renders nothing, whereas a bare `count &&` would yield the 0 itself,
 * and React Native rejects text outside a Text.
 */
const NotificationSectionRow = ({ text, count = 0, isUnread, onPress }: RowProps) => (
  <PressArea onPress={onPress} style={styles.row}>
    <Text style={[styles.text, styles.start]}>{text}</Text>
    {count > 0 && <Text style={styles.text}>{count}</Text>}
    {isUnread && <UnreadDot />}
  </PressArea>
);

/**
 * Four is the most rows that Counters can show.
 */
export const CounterPlaceholders = () => (
  <Placeholders count={4}>
    <View style={styles.row}>
      <Placeholder height={15} style={styles.start} width={150} />
      <Placeholder height={15} width={30} />
    </View>
  </Placeholders>
);

/**
 * Used for both the text and the row height, which must change together: a padding of 16 would
 * give rows of 20 + 2 * 16 = 52.
 */
const lineHeight = 20;

/**
 * The automatic right margin of `start` takes up the free width, which pushes the count and the
 * dot to the right edge.
 */
const styles = StyleSheet.create({
  row: {
    ...CommonStyles.ruledRow,
    height: lineHeight + 2 * CorValues.padding,
    outlineOffset: -3,
    paddingHorizontal: CorValues.padding,
  },
  text: { ...textStyle('large-bold-black'), lineHeight },
  start: { marginRight: 'auto' },
});
