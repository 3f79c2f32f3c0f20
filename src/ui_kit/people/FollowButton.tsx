import { useEffect } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import { followStatuses } from '@/core/constants/server';
import { dispatch, getState, store, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { getOtherUserProfile } from '@/state/user/UserActionCreators';
import { useOwnID } from '@/state/user/useOwnID';
import { PillButton, pillColours } from '../buttons/PillButton';
import { rowPill } from './rowPill';
import { type FollowSubject, followTitles, useFollow } from './useFollow';

interface Props extends FollowSubject {
  buttonStyle?: 'yellow' | 'blue';
  /** It is 100 by 40 points unless this says otherwise. */
  style?: StyleProp<ViewStyle>;
  /** It stands in the person's profile, which is loaded again after a change. */
  inUserProfilePage?: boolean;
  /** The person's record is on its way: a press could act on what the one before had. */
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
 * Follows, asks to follow or unfollows, and shows it once the server has agreed. Nobody follows
 * themselves: for the user it draws nothing.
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
    ({ newFeed }) => inUserProfilePage && newFeed.loadingParticularUserFeedItems,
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

/** A follow changes a profile's counts, and what its feed may show. Returns what ends the watching. */
function reloadProfileOnChange(userID: number): () => void {
  let last = getState().user.follows.get(userID);
  return store.subscribe(() => {
    const { follows, currentOtherUserID, newlyBlockedIDs } = getState().user;
    const [before, now] = [last, follows.get(userID)];
    last = now;
    // A block ends the follow too, and the server would refuse the profile.
    if (now === before || newlyBlockedIDs.includes(userID)) return;
    const wasAsked = before?.status === followStatuses.pending;
    const isAccepted = wasAsked && now?.status === followStatuses.following;
    if (!now?.isOwnChange && !isAccepted) return;

    // The trigger reaches the feed of the profile in front.
    if (!wasAsked && currentOtherUserID === userID)
      dispatch(setRefreshTrigger(true, feedLocations.FEED_PARTICULAR_USER));
    dispatch(getOtherUserProfile(userID));
  });
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', borderRadius: 30, height: 40, width: 100 },
});
