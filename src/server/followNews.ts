import type { FollowStatus, UserProfileRecord } from './caches/entityRecords';

/** How the user stands to somebody else. */
export type Relation = Exclude<FollowStatus, 'own_profile'>;

/** What the websocket learns of follows, for the layer above, which keeps the one truth about them. */
interface FollowNews {
  /** The server has agreed to a follow, an unfollow or a block. */
  changed(userIDs: number[], status: Relation): void;
  blocked(userID: number): void;
  unblocked(userID: number): void;
  profilesAsked(userIDs: number[]): void;
  profilesArrived(profiles: Pick<UserProfileRecord, 'id' | 'follow_data'>[]): void;
  /** All that the server says when somebody has accepted the user's request. */
  countsChanged(): void;
}

export const relationIn = ({ follow_data }: Pick<UserProfileRecord, 'follow_data'>) =>
  follow_data?.following_status === 'own_profile' ? undefined : follow_data?.following_status;

const nobodyListens = () => {};

export let followNews: FollowNews = {
  changed: nobodyListens,
  blocked: nobodyListens,
  unblocked: nobodyListens,
  profilesAsked: nobodyListens,
  profilesArrived: nobodyListens,
  countsChanged: nobodyListens,
};

export function listenToFollowNews(listener: FollowNews): void {
  followNews = listener;
}
