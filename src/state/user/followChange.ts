/** How the user now stands to somebody; nobody is meant once a follow control has taken it over. */
export interface FollowChange {
  userID: number | null;
  followStatus: boolean | null;
  /** Asked of private profiles only, null for the others. */
  requestedStatus: boolean | null;
}

/** The same in the words of a person's record. */
export function followFlags({ followStatus, requestedStatus }: Omit<FollowChange, 'userID'>) {
  // Some callers say that they follow a private profile as soon as they ask to.
  const is_requesting = Boolean(requestedStatus);
  return { is_following: Boolean(followStatus) && !is_requesting, is_requesting };
}
