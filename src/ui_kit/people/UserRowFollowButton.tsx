import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { followStatuses } from '@/core/constants/server';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import type { FollowStatus } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import type { Callback } from '@/server/commands/operation';
import { followUsersWithIDs, unfollowUserWithID } from '@/server/commands/people';
import { PillButton, type PillColours, pillColours } from '../buttons/PillButton';
import { rowPill } from './rowPill';

interface Props {
  userID: number;
  /** Called after each follow or unfollow that the server has taken. */
  updateFollowingUsers?: (userID: number, answer: unknown) => void;
  style?: StyleProp<ViewStyle>;
}

interface Look {
  title: string;
  colours: PillColours;
  /** What a press asks the server for. */
  press?: (userID: number, done: Callback) => void;
}

const { black, followButtonYellow, headingBlack, iconGrey, white } = colours;

const looks: Partial<Record<FollowStatus, Look>> = {
  [followStatuses.notFollowing]: {
    title: 'Follow',
    colours: pillColours(followButtonYellow, headingBlack),
    press: (userID, done) => followUsersWithIDs([userID], done),
  },
  [followStatuses.following]: {
    title: 'Following',
    colours: pillColours(white, black, followButtonYellow),
    press: unfollowUserWithID,
  },
  // Their profile is private: a press takes the request back.
  [followStatuses.pending]: {
    title: 'Requested',
    colours: pillColours(white, iconGrey, iconGrey),
    press: unfollowUserWithID,
  },
};
const unknown: Look = { title: 'Loading...', colours: pillColours(white, iconGrey, iconGrey) };

/** Milliseconds after which a silent server no longer counts as busy. An answer counts all the same. */
const longestWait = 15_000;

/** Shows whether the user follows somebody, and changes it. On the user's own row there is only room. */
export function UserRowFollowButton({ userID, updateFollowingUsers, style }: Props) {
  const isOwn = useSelector(({ userProfileData }) => userProfileData?.id === userID);
  const [profile] = useCached('userProfileDataCache', [isOwn ? null : userID]);
  const [isWaiting, setWaiting] = useState(false);
  useEffect(() => {
    if (!isWaiting) return;
    const timer = setTimeout(() => setWaiting(false), longestWait);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  const status = profile?.follow_data?.following_status;
  const { press, ...look } = (status && looks[status]) ?? unknown;

  const change = () => {
    if (!press) return;
    setWaiting(true);
    press(userID, (outcome) => {
      setWaiting(false);
      if (outcome.ok) updateFollowingUsers?.(userID, outcome.body);
    });
  };

  return (
    <View style={[styles.box, style]}>
      {!isOwn && <PillButton {...rowPill} {...look} loading={isWaiting} onPress={change} />}
    </View>
  );
}

const styles = StyleSheet.create({ box: { justifyContent: 'center', maxHeight: 40, width: 98 } });
