/*
 * Flattens one screen's notifications, which arrive grouped by period, into a single array of
 * heading and entry rows for RowList. `useNotifications` supplies the groups and the load status.
 * Entries from newly blocked senders are dropped on the way, so there can be fewer entries on
 * screen than were loaded, and the paging has to allow for that. Entry connects a row to its
 * deletion, its target and its time text.
 */
import { Fragment, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { numOfItemsPerPage } from '@/core/constants/lists';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { convertDateToHowLongAgoString, convertDateToWordFormat } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { deleteNotification } from '@/state/notifications/NotificationActionCreators';
import type { NotificationScreen } from '@/state/notifications/notificationLists';
import type {
  NotificationListEntry,
  NotificationsByPeriod,
  NotificationTimePeriod,
} from '@/state/notifications/records';
import { useTimeBasedText } from '@/ui_kit/format/useTimeBasedText';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { SwipeToDelete } from '@/ui_kit/lists/SwipeToDelete';
import { hasFailed, isPending, type LoadState } from '@/ui_kit/loading/LoadStatus';
import { openProfile } from '@/ui_kit/people/person';
import { NotificationRow, NotificationRowPlaceholder, titleOf } from './NotificationRow';
import { navigateToNotificationLocation } from './notificationTargets';
import { useNotifications } from './useNotifications';

interface Props {
  navigation: NavigationHandle;
  screen: NotificationScreen;
  header?: ReactElement;
  /** Replaces the header while there are no notifications and the list or the header is loading. */
  headerPlaceholder?: ReactElement;
  loadingHeader?: boolean;
  empty?: ReactElement;
}

/**
 * Indexed by screen without a fallback, so a new NotificationScreen needs its own line here.
 */
const looks = {
  main: { isSquare: false, timeOf: convertDateToHowLongAgoString },
  group: { isSquare: true, timeOf: convertDateToHowLongAgoString },
  new_episodes: { isSquare: true, timeOf: convertDateToWordFormat },
};

/**
 * This array sets the order of the periods on screen, whatever the order of the keys in the loaded
 * sections.
 */
const periods = ['today', 'this_week', 'older'] as const;
const headings = { today: 'Today', this_week: 'This week', older: 'Older' };

/** A row without an `entry` is the heading of its period. */
interface Row {
  period: NotificationTimePeriod;
  entry?: NotificationListEntry;
}

/**
 * Two entries for today, none for this week and one older entry give five rows: heading, entry,
 * entry, heading, entry.
 */
const rowsOf = (sections: NotificationsByPeriod, blockedIDs: readonly number[]) =>
  periods.flatMap((period): Row[] => {
    // An entry without a sender is looked up as 0, so it stays unless 0 itself is in the list.
    const isShown = ({ sender_id = 0 }: NotificationListEntry) => !blockedIDs.includes(sender_id);
    // A period may be absent. Filtering comes before the length check below, so that a period
    // whose senders are all blocked loses its heading too.
    const entries = (sections[period] ?? []).filter(isShown);
    return entries.length > 0 ? [{ period }, ...entries.map((entry) => ({ period, entry }))] : [];
  });

/** Notifications by age, as the server has grouped them. */
export function NotificationList({
  navigation,
  screen,
  header,
  headerPlaceholder,
  loadingHeader = false,
  empty,
}: Props) {
  const { sections, refresh, ...loadStatus } = useNotifications(screen);
  const { isSquare } = looks[screen];
  const blockedIDs = useSelector(({ user }) => user.newlyBlockedIDs);
  const rows = rowsOf(sections, blockedIDs);
  // Counted before blocked senders are filtered out, because paging depends on what was loaded: of
  // 20 entries with 3 from blocked people, 17 are shown but 20 count here.
  const loadedCount = Object.values(sections).flat().length;

  // Placeholders appear when there is no row to show. A failure ends the waiting even if the
  // header is still loading, so that the error isn't hidden behind them.
  const isWaiting =
    rows.length === 0 && !hasFailed(loadStatus) && (loadingHeader || isPending(loadStatus));
  // Rows from an earlier visit stay visible while loading, under the pull-to-refresh spinner.
  const stateWithRows: LoadState = loadStatus.state === 'loading' ? 'refreshing' : loadStatus.state;
  const placeholders = (count: number) => (
    <Placeholders count={count}>
      <NotificationRowPlaceholder isSquare={isSquare} />
    </Placeholders>
  );

  // Example for `growsByScrollingOnly` when someone is blocked: if a page held 20 entries, 40
  // loaded would leave a remainder of 0, so more may follow and the flag is false; 33 would leave
  // 13, a short last page, and the flag is true. In `keyOf`, the period can serve as a heading's
  // key because each period has at most one heading.
  return (
    <RowList
      loadStatus={{
        ...loadStatus,
        loadedCount,
        state: isWaiting ? 'loading' : stateWithRows,
      }}
      empty={empty ?? null}
      failure="The notifications could not be loaded."
      // A person who is blocked now may have filled the first page. A short page is the last one.
      growsByScrollingOnly={blockedIDs.length === 0 || loadedCount % numOfItemsPerPage > 0}
      header={isWaiting ? headerPlaceholder : header}
      keyOf={({ period, entry }) => entry?.notification_id ?? period}
      listContainerStyles={styles.list}
      loadMoreThreshold={200}
      morePlaceholder={placeholders(2)}
      onRefresh={refresh}
      placeholder={
        <View>
          {periods.map((period) => (
            <Fragment key={period}>
              <Heading period={period} />
              {placeholders(3)}
            </Fragment>
          ))}
        </View>
      }
      renderRow={({ period, entry }) =>
        entry ? (
          <Entry entry={entry} navigation={navigation} period={period} screen={screen} />
        ) : (
          <Heading period={period} />
        )
      }
      rows={rows}
    />
  );
}

const Heading = ({ period }: Row) => (
  <Text role="heading" style={styles.heading}>
    {headings[period]}
  </Text>
);

/**
 * `Required<Row>` rules out heading rows, so the caller has to check for an entry first.
 */
function Entry({
  entry,
  period,
  screen,
  navigation,
}: Required<Row> & Pick<Props, 'navigation' | 'screen'>) {
  const { notification_id: id, sender_id: sender, created_date = '' } = entry;
  const { isSquare, timeOf } = looks[screen];
  const time = useTimeBasedText(() => timeOf(created_date));
  // The picture gets a press handler just when it is round and the sender's id is neither missing
  // nor 0. Otherwise NotificationRow hides it from screen readers.
  return (
    <SwipeToDelete
      id={id}
      label={`Delete ${titleOf(entry)}`}
      onDelete={() => dispatch(deleteNotification(id, period, screen))}
    >
      <NotificationRow
        entry={entry}
        isSquare={isSquare}
        onPicturePress={sender && !isSquare ? () => openProfile(sender, navigation) : undefined}
        onPress={() => navigateToNotificationLocation(navigation, entry)}
        time={time}
      />
    </SwipeToDelete>
  );
}

/**
 * `marginBottom` overrides `margin` on that side and keeps a heading close to its rows.
 */
const styles = StyleSheet.create({
  list: { paddingBottom: 50 },
  heading: {
    ...textStyle('extraExtraLarge-bold-black'),
    margin: CorValues.padding,
    marginBottom: 4,
  },
});
