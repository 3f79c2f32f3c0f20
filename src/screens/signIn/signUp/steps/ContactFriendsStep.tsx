/*
 * Loads the details of the users whose IDs are in the store, and lists them as tiles that can be
 * selected. Loading also notifies those users of the sign-up. `useSelection` holds the choice and
 * supplies the props of the footer button, which follows the chosen users and then moves on.
 * Without any matches, a message for the first of their friends replaces the title.
 */
import { StyleSheet } from 'react-native';
import { dispatch, useSelector } from '@/core/store';
import { CorValues } from '@/core/theme';
import { followMultipleUsers, getMultipleUsers } from '@/state/account/OnboardingActionCreators';
import { notifyUsersWhenIjoin } from '@/state/notifications/NotificationActionCreators';
import { clearOfFoot } from '@/ui_kit/frames/FloatingFoot';
import { RowList } from '@/ui_kit/lists/RowList';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { OnboardingTitle } from '../OnboardingTitle';
import { belowTitle, ListFoot } from '../StepFrame';
import { UserTile, UserTilePlaceholders } from './UserTile';
import { useSelection } from './useSelection';

interface Props {
  goToNextPage: () => void;
  /**
   * The users already notified of this sign-up. The parent owns the set, so that returning to this
   * step doesn't notify them twice.
   */
  notifiedUsers: Set<number>;
}

async function notifyOfSignUp(userIDs: number[], notifiedUsers: Set<number>): Promise<void> {
  const toNotify = userIDs.filter((id) => !notifiedUsers.has(id));
  if (toNotify.length === 0) return;
  // Marks the users before the request is awaited, so that a second call in the meantime skips
  // them. If the request fails, the marks are removed again and a later call can retry.
  for (const id of toNotify) notifiedUsers.add(id);
  const { ok } = await dispatch(notifyUsersWhenIjoin(toNotify));
  if (!ok) for (const id of toNotify) notifiedUsers.delete(id);
}

/** The people found among the device's contacts, all selected at first. */
export function ContactFriendsStep({ goToNextPage, notifiedUsers }: Props) {
  const userIDs = useSelector(({ onBoarding }) => onBoarding.userIDArray);
  const people = useSelector(({ onBoarding }) => onBoarding.userDetailsArray);

  const load = () => {
    const details = dispatch(getMultipleUsers(userIDs));
    // Deliberately not awaited: the list depends on the details alone, so a slow or failed
    // notification doesn't hold it up.
    notifyOfSignUp(userIDs, notifiedUsers);
    return details;
  };
  // There is nothing to load if no contact matched, or if the details are already in the store
  // from an earlier visit.
  const loadStatus = useRequest(userIDs, load, userIDs.length === 0 || people.length > 0);

  // Taken from the loaded details and not from `userIDs`, so a user whose details are missing
  // can't be selected unseen.
  const ids = people.map(({ user_id }) => user_id);
  const { selected, allSelected, toggle, toggleAll, button } = useSelection(ids, {
    startsWith: 'all',
    // Sends the chosen users in the order of the tiles. With tiles 3 and 2 and only 3 still
    // chosen, it follows [3].
    send: (chosen) => dispatch(followMultipleUsers(ids.filter((id) => chosen.includes(id)))),
    onDone: goToNextPage,
  });

  // Waits for "ready", because the list is also empty while loading and after a failure, when the
  // congratulations would be wrong.
  const isFirst = loadStatus.state === 'ready' && people.length === 0;
  const link = {
    title: allSelected ? 'or select individually' : 'follow all of them',
    isVisible: people.length > 0,
    onPress: toggleAll,
  };

  return (
    <>
      <RowList
        columns={3}
        loadStatus={loadStatus}
        empty={null}
        failure="Your friends could not be loaded."
        header={
          isFirst ? (
            <FirstOfFriends />
          ) : (
            <OnboardingTitle style={belowTitle} title="Start by following people you know..." />
          )
        }
        keyOf={({ user_id }) => user_id}
        listContainerStyles={clearOfFoot}
        placeholder={<UserTilePlaceholders />}
        renderRow={({ user_id, user_image, user_real_name }) => (
          <UserTile
            imageSource={user_image}
            isSelected={selected.includes(user_id)}
            onImagePress={() => toggle(user_id)}
            userName={user_real_name}
          />
        )}
        rows={people}
      />
      <ListFoot {...button} canContinue={loadStatus.state !== 'loading'} link={link} />
    </>
  );
}

const FirstOfFriends = () => (
  <>
    <OnboardingTitle title="Congrats! You're the first of your friends to join Sonavera" />
    <OnboardingTitle style={styles.second} title="You can invite them anytime :)" />
  </>
);

const styles = StyleSheet.create({ second: { marginTop: CorValues.onBoardingPadding } });
