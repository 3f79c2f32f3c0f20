import type { FollowStatus } from './caches/entityRecords';

/** Reports follow events from the websocket to the state layer, the source of truth for follows. */
interface FollowEvents {
  /** The server has accepted a follow or an unfollow. */
  changed(userIDs: number[], status: FollowStatus): void;
  /** The server has accepted a block, which also ends the follow. */
  blocked(userID: number): void;
  unblocked(userID: number): void;
  /** The only signal that the server sends when someone accepts the user's follow request. */
  countsChanged(): void;
}

const noop = () => {};

export let followEvents: FollowEvents = {
  changed: noop,
  blocked: noop,
  unblocked: noop,
  countsChanged: noop,
};

export function listenToFollowEvents(listener: FollowEvents): void {
  followEvents = listener;
}
