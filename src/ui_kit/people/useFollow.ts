import { followStatuses } from '@/core/constants/server';
import { useSelector } from '@/core/store';
import { changeFollow, followAndCheck } from '@/state/user/changeFollow';
import { selectFollowStatus, statusOf } from '@/state/user/follows';

/** A person's follow state according to the record that a control is rendered from. */
export interface FollowSubject {
  userID: number;
  isFollowing?: boolean;
  /** Following needs their approval. Undefined if unknown, as in a cached profile. */
  isPrivate?: boolean;
  isRequested?: boolean;
}

/** For a record from a "v2/" endpoint: `<FollowButton {...followOf(person)} />`. */
export const followOf = (person: {
  user_id: number;
  is_following?: boolean | null;
  is_private?: boolean;
  is_requesting?: boolean;
}): FollowSubject => ({
  userID: person.user_id,
  isFollowing: person.is_following ?? false,
  isPrivate: person.is_private,
  isRequested: person.is_requesting,
});

export const followTitles = {
  [followStatuses.notFollowing]: 'Follow',
  [followStatuses.following]: 'Following',
  [followStatuses.pending]: 'Requested',
} as const;

/**
 * The reading half of `useFollow`, for controls that send their change over the websocket.
 * `recorded` is the status in the control's own record, used until the store knows the person.
 */
export function useFollowStatus<Recorded>(userID: number | undefined, recorded: Recorded) {
  const status = useSelector((state) => selectFollowStatus(state, userID, recorded));
  const requested = useSelector(({ user }) =>
    userID === undefined ? undefined : user.pendingFollows.get(userID)?.status,
  );
  return { status, expectedStatus: requested ?? status, isBusy: requested !== undefined };
}

/**
 * Whether the user follows a person, consistent across all controls. The values passed in are used
 * only until the store has a status for that person.
 */
export function useFollow({ userID, isFollowing, isPrivate, isRequested }: FollowSubject) {
  const { status, expectedStatus, isBusy } = useFollowStatus(
    userID,
    statusOf({ is_following: isFollowing, is_requesting: isRequested, is_private: isPrivate }),
  );

  const toggle = () => {
    const { following, notFollowing, pending } = followStatuses;
    if (expectedStatus !== notFollowing) changeFollow(userID, notFollowing);
    else if (isPrivate === undefined) followAndCheck(userID);
    else changeFollow(userID, isPrivate ? pending : following);
  };

  return {
    /** The status that the server has confirmed. */
    status,
    /** The optimistic status, which rolls back by itself if the request fails. */
    expectedStatus,
    isBusy,
    /** Follows, requests, unfollows or withdraws the request, depending on `expectedStatus`. */
    toggle,
  };
}
