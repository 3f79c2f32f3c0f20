import { followStatuses } from '@/core/constants/server';
import { inject } from '@/core/injected';
import { nestedRecords } from '@/core/records/nested';
import { flag, number, record } from '@/core/records/shapes';
import { keepShown } from '@/core/requests/changes';
import { restResponses, socketResponses } from '@/core/requests/responseWatchers';
import { dispatch, getState } from '@/core/store';
import { followStatus } from '@/server/caches/entityRecords';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import { outdatePosts } from '../feed/changesElsewhere';
import { profileSlot } from '../slots';
import { type Follow, followsChanged, statusOf } from './follows';
import { getOtherUserProfile, setUpdateFollowStatusUserID } from './UserActionCreators';
import { USER_BLOCKED, USER_UNBLOCKED } from './UserActions';

const known = () => getState().user.follows;

/** A person in a response of the "v2/" API. */
const listedPerson = record(
  { user_id: number, is_following: flag },
  { is_requesting: flag, is_private: flag },
);

/** A person in a websocket message. */
const profile = record({ id: number, follow_data: record({ following_status: followStatus }) });

function followIn(given: unknown): Follow[] {
  const listed = listedPerson(given);
  if (listed) {
    const id = listed.user_id;
    // A record without `is_requesting` doesn't end a pending request.
    const isPending = known().get(id)?.status === followStatuses.pending;
    return [{ id, status: statusOf({ is_requesting: isPending, ...listed }) }];
  }
  const cached = profile(given);
  return cached ? [{ id: cached.id, status: cached.follow_data.following_status }] : [];
}

/**
 * Stores the follow statuses of a response, wherever it mentions people. Skips those that have
 * changed since the request was sent, because the response may predate the change. Showing the
 * user's change again, as for other facts, could undo that the person has accepted it meanwhile.
 */
function expectResponse(): (body: unknown) => void {
  const atRequest = known();
  return (body) => {
    const news = nestedRecords(body)
      .flatMap(followIn)
      .filter(({ id, status }) => {
        const stored = known().get(id);
        return stored === atRequest.get(id) && stored?.status !== status;
      });
    if (news.length > 0) dispatch(followsChanged(news));
  };
}

/** A follow changes the counts on the person's profile page, and which posts the user may see. */
function reloadOpenProfile(userID: number): void {
  if (!profileSlot.has(userID)) return;
  dispatch(getOtherUserProfile(userID));
  dispatch(outdatePosts('particular_user', userID));
}

/** Keeps `follows` in sync with all REST and websocket responses while the app runs. */
export function watchFollows(): void {
  restResponses.watch(expectResponse);
  socketResponses.watch(expectResponse);
  inject({
    onFollow(userIDs, status) {
      const { following, pending } = followStatuses;
      dispatch(followsChanged(userIDs.map((id) => ({ id, status }))));
      for (const id of userIDs) {
        const announce = () => {
          const now = known().get(id)?.status;
          dispatch(setUpdateFollowStatusUserID(id, now === following, now === pending));
        };
        // A page of "Following" that is on its way may still have the posts of an unfollowed person.
        // By the time it arrives, the user may follow them again.
        if (status === following) announce();
        else keepShown(announce);
        reloadOpenProfile(id);
      }
    },
    onBlock(userID) {
      dispatch(followsChanged([{ id: userID, status: followStatuses.notFollowing }]));
      dispatch({ type: USER_BLOCKED, payload: userID });
    },
    onUnblock: (userID) => dispatch({ type: USER_UNBLOCKED, payload: userID }),
    onFollowCounts() {
      const requested = [...known()].filter(({ status }) => status === followStatuses.pending);
      const ids = requested.map(({ id }) => id);
      getUserProfilesForIDs(ids);
      ids.forEach(reloadOpenProfile);
    },
  });
}
