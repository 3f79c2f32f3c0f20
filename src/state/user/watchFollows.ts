import { followStatuses } from '@/core/constants/server';
import { isRecord, number } from '@/core/records/shapes';
import { restResponses } from '@/core/requests/responseWatchers';
import { dispatch, getState } from '@/core/store';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import { listenToFollowEvents, relationIn } from '@/server/followEvents';
import { flagsOf, statusOf } from './followChange';
import { FOLLOWS_TOLD, type Follow } from './follows';
import { announceFollow } from './UserActionCreators';
import { USER_BLOCKED, USER_UNBLOCKED } from './UserActions';

const known = () => getState().user.follows;

/**
 * Stores the follow statuses from a response. Skips a user whose status has changed since the
 * request was sent, because the response may predate that change.
 */
function learn(received: Follow[], atRequest: (userID: number) => Follow | undefined): void {
  const news = received.filter(({ id, status }) => {
    const stored = known().get(id);
    return stored === atRequest(id) && stored?.status !== status;
  });
  if (news.length > 0) dispatch({ type: FOLLOWS_TOLD, payload: news });
}

/** Searches a response at any depth: people appear in lists, as post authors and in chart rows. */
function followsIn(value: unknown): Follow[] {
  if (Array.isArray(value)) return value.flatMap(followsIn);
  if (!isRecord(value)) return [];

  const id = number(value.user_id);
  const { is_following, is_requesting, is_private } = value;
  if (id === undefined || typeof is_following !== 'boolean') {
    return Object.values(value).flatMap(followsIn);
  }
  // A record without `is_requesting` doesn't end a pending request.
  const isPending = is_requesting ?? known().get(id)?.status === followStatuses.pending;
  const flags = { is_following, is_requesting: isPending === true && is_private !== false };
  return [{ id, status: statusOf(flags) }];
}

function expectResponse(): (body: unknown) => void {
  const atRequest = known();
  return (body) => learn(followsIn(body), (id) => atRequest.get(id));
}

/** For each profile in flight over the websocket, the follow status at the time of the request. */
const atProfileRequest = new Map<number, Follow | undefined>();

/** Keeps `follows` in sync with all REST and websocket responses while the app runs. */
export function watchFollows(): void {
  restResponses.watch(expectResponse);
  listenToFollowEvents({
    changed(userIDs, status) {
      for (const id of userIDs)
        dispatch(announceFollow({ user_profile_id: id, ...flagsOf(status) }));
    },
    blocked: (userID) => dispatch({ type: USER_BLOCKED, payload: userID }),
    unblocked: (userID) => dispatch({ type: USER_UNBLOCKED, payload: userID }),
    profilesRequested(userIDs) {
      for (const id of userIDs) atProfileRequest.set(id, known().get(id));
    },
    profilesArrived(profiles) {
      const received = profiles.flatMap((profile) => {
        const status = relationIn(profile);
        return status ? { id: profile.id, status } : [];
      });
      learn(received, (id) => (atProfileRequest.has(id) ? atProfileRequest : known()).get(id));
      for (const { id } of received) atProfileRequest.delete(id);
    },
    countsChanged() {
      const requested = [...known()].filter(({ status }) => status === followStatuses.pending);
      getUserProfilesForIDs(requested.map(({ id }) => id));
    },
  });
}
