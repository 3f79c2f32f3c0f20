import type { FollowStatus, UserProfileRecord } from './caches/entityRecords';

/** The user's follow status towards another user. */
export type Relation = Exclude<FollowStatus, 'own_profile'>;

/** Reports follow events from the websocket to the state layer, the source of truth for follows. */
interface FollowEvents {
  /** The server has accepted a follow, an unfollow or a block. */
  changed(userIDs: number[], status: Relation): void;
  blocked(userID: number): void;
  unblocked(userID: number): void;
  profilesRequested(userIDs: number[]): void;
  profilesArrived(profiles: Pick<UserProfileRecord, 'id' | 'follow_data'>[]): void;
  /** The only signal that the server sends when someone accepts the user's follow request. */
  countsChanged(): void;
}

export const relationIn = ({ follow_data }: Pick<UserProfileRecord, 'follow_data'>) =>
  follow_data?.following_status === 'own_profile' ? undefined : follow_data?.following_status;

const noop = () => {};

export let followEvents: FollowEvents = {
  changed: noop,
  blocked: noop,
  unblocked: noop,
  profilesRequested: noop,
  profilesArrived: noop,
  countsChanged: noop,
};

export function listenToFollowEvents(listener: FollowEvents): void {
  followEvents = listener;
}
