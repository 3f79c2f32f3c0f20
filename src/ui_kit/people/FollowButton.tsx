import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { feedSlots } from '@/state/slots';
import { useOwnID } from '@/state/user/useOwnID';
import { PillButton, pillColours } from '../buttons/PillButton';
import { rowPill } from './RowButton';
import { type FollowSubject, followTitles, useFollow } from './useFollow';

interface Props extends FollowSubject {
  buttonStyle?: 'yellow' | 'blue';
  /** The default size is 100 by 40 points. */
  style?: StyleProp<ViewStyle>;
  /** The button is on the person's profile page, whose posts reload after a change. */
  inUserProfilePage?: boolean;
  /** The person's record is loading, so a press could act on the previous person's state. */
  parentComponentLoading?: boolean;
}

const { black, followButtonYellow, headingBlack, linkBlue, white } = colours;

const palettes = {
  yellow: {
    inviting: pillColours(followButtonYellow, headingBlack),
    quiet: pillColours(white, black, followButtonYellow),
  },
  blue: { inviting: pillColours(white, linkBlue), quiet: pillColours(white, linkBlue) },
};

/**
 * Follows, requests to follow or unfollows; the title changes once the server has accepted. Renders
 * nothing for the current user.
 */
export function FollowButton({
  buttonStyle = 'yellow',
  style,
  inUserProfilePage = false,
  parentComponentLoading = false,
  ...person
}: Props) {
  const { userID } = person;
  const { status, isBusy, toggle } = useFollow(person);
  const isOwn = useOwnID() === userID;
  const isFeedLoading = useSelector(
    (state) =>
      inUserProfilePage &&
      feedSlots.particular_user.seenBy(userID, state).newFeed.loadingParticularUserFeedItems,
  );

  if (isOwn) return null;
  const { inviting, quiet } = palettes[buttonStyle];
  return (
    <PillButton
      colours={{ ...(status === followStatuses.notFollowing ? inviting : quiet), spinner: black }}
      disabled={status === followStatuses.pending || parentComponentLoading}
      hitSlop={rowPill.hitSlop}
      loading={isBusy || parentComponentLoading || isFeedLoading}
      onPress={() => isBusy || toggle()}
      style={[rowPill.style, styles.button, style]}
      title={followTitles[status]}
      titleStyle="large-semiBold-black"
    />
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', borderRadius: 30, height: 40, width: 100 },
});
