import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import { colours } from '@/core/theme';
import type { FollowStatus } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import { changeFollowOverSocket } from '@/state/user/changeFollow';
import { useOwnID } from '@/state/user/useOwnID';
import { PillButton, type PillColours, pillColours } from '../buttons/PillButton';
import { rowPill } from './RowButton';
import { followTitles, useFollowStatus } from './useFollow';

interface Props {
  userID: number;

  // Not used by the app yet.

  /** Called after each follow or unfollow that the server has accepted. */
  updateFollowingUsers?: (userID: number, answer: unknown) => void;
  style?: StyleProp<ViewStyle>;
}

const { black, followButtonYellow, headingBlack, iconGrey, white } = colours;

const waiting = pillColours(white, iconGrey, iconGrey);

const looks: Record<FollowStatus, PillColours> = {
  [followStatuses.notFollowing]: pillColours(followButtonYellow, headingBlack),
  [followStatuses.following]: pillColours(white, black, followButtonYellow),
  [followStatuses.pending]: waiting,
};

/** The follow button of a `UserListItem`. On the user's own row it leaves an empty space. */
export function UserRowFollowButton({ userID, updateFollowingUsers, style }: Props) {
  const isOwn = useOwnID() === userID;
  const [profile] = useCached('userProfileDataCache', [isOwn ? null : userID]);
  const { status, isBusy } = useFollowStatus(userID, profile?.follow_data?.following_status);

  // A press on "Requested" withdraws the request.
  const change = () =>
    status &&
    changeFollowOverSocket(userID, status === followStatuses.notFollowing, (answer) =>
      updateFollowingUsers?.(userID, answer),
    );

  return (
    <View style={[styles.box, style]}>
      {!isOwn && (
        <PillButton
          {...rowPill}
          colours={status ? looks[status] : waiting}
          loading={isBusy}
          onPress={change}
          title={status ? followTitles[status] : 'Loading...'}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ box: { justifyContent: 'center', maxHeight: 40, width: 98 } });
