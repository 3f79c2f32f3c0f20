import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import { followStatuses } from '@/core/constants/server';
import { dispatch, getState, store, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { feedSlots, profileSlot } from '@/state/slots';
import { getOtherUserProfile } from '@/state/user/UserActionCreators';
import { useOwnID } from '@/state/user/useOwnID';
import { PillButton, pillColours } from '../buttons/PillButton';
import { rowPill } from './rowPill';
import { type FollowSubject, followTitles, useFollow } from './useFollow';

interface Props extends FollowSubject {
  buttonStyle?: 'yellow' | 'blue';
  /** The default size is 100 by 40 points. */
  style?: StyleProp<ViewStyle>;
  /** The button is on the person's profile page, which it reloads after a change. */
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
  useEffect(
    () => (inUserProfilePage ? reloadProfileOnChange(userID) : undefined),
    [inUserProfilePage, userID],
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

/**
 * Reloads a profile when a follow changes its counts and its feed. Returns a function that
 * unsubscribes.
 */
function reloadProfileOnChange(userID: number): () => void {
  let last = getState().user.follows.get(userID);
  return store.subscribe(() => {
    const { follows, newlyBlockedIDs } = getState().user;
    const [before, now] = [last, follows.get(userID)];
    last = now;
    // A block ends the follow too, and the server would refuse the profile.
    if (now === before || newlyBlockedIDs.includes(userID)) return;
    const wasAsked = before?.status === followStatuses.pending;
    const isAccepted = wasAsked && now?.status === followStatuses.following;
    if (!now?.isOwnChange && !isAccepted) return;

    // The refresh trigger applies to the feed of the focused profile only.
    if (!wasAsked && profileSlot.seenOnTop().user.currentOtherUserID === userID)
      dispatch(setRefreshTrigger(true, feedLocations.FEED_PARTICULAR_USER));
    dispatch(getOtherUserProfile(userID));
  });
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', borderRadius: 30, height: 40, width: 100 },
});
