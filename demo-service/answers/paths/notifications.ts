/*
 * Answers the requests about notifications: badge counts, paged lists, marking read, deleting, and
 * accepting or declining people who ask to follow or join. Each entry reads the call's fields,
 * leaves changes to the functions in `acts`, and shapes what it returns into records for the
 * client. Two sources are kept apart: the lists are built from notifications, while the people
 * still waiting come from the follower relation and from the `requestIds` of the caller's groups.
 */
import { answerJoinRequest, isAdmin } from '../../acts/groups.ts';
import {
  deleteNotification,
  markRead,
  notificationsOf,
  notifyOfJoining,
  unreadOf,
} from '../../acts/notifications.ts';
import { answerFollowRequest, findPeople } from '../../acts/people.ts';
import { followerIds } from '../../world/relations.ts';
import { day } from '../../world/time.ts';
import type { Group, Notification } from '../../world/types.ts';
import {
  booleanOf,
  type Call,
  idsOf,
  numberOf,
  type OwnCall,
  type Paths,
  textOf,
} from '../call.ts';
import { actionHandler, pageOf } from '../forms.ts';
import { listedNotification } from '../records/notifications.ts';
import { listedPerson } from '../records/people.ts';

/**
 * Compares the name exactly, so a screen that no notification has gives an empty list rather than
 * an error.
 */
const onScreen = (call: OwnCall, screen: string): Notification[] =>
  notificationsOf(call).filter((notification) => notification.screen === screen);

const listed = (call: OwnCall, notifications: Notification[]) =>
  notifications.map((notification) => listedNotification(call, notification));

/**
 * The badge count and the list of follow requests both use this, so they agree on who is waiting.
 */
const peopleAskingToFollow = (call: OwnCall) =>
  findPeople(call, followerIds(call.world, call.me.id, false));

/** The groups in which the caller is an admin. */
const ownGroups = (call: OwnCall): Group[] =>
  [...call.world.groups.values()].filter((group) => isAdmin(call, group));

/** Reads a body that is a bare array of ids. */
const sentIds = ({ body }: Call) => idsOf({ fields: { ids: body } }, 'ids');

export const notificationPaths = {
  'v2/notifications/unread-notification-count': {
    method: 'GET',
    answer: (call) => ({ unread_count: unreadOf(call).length }),
  },
  /** Follow and join requests count until they are accepted or declined, the rest until read. */
  'v2/notifications/unread-breakdown-count': {
    method: 'GET',
    answer(call) {
      const unread = unreadOf(call);
      const countOn = (screen: Notification['screen']) =>
        unread.filter((notification) => notification.screen === screen).length;
      // The two request flags follow unread notifications, but the counts beside them follow
      // pending requests. With three people waiting and their notifications already read, the
      // count is 3 and the flag false.
      const isNew = (kind: Notification['kind']) =>
        unread.some((notification) => notification.kind === kind);
      // Ids are gathered per group, so someone who asks to join two of these groups is in the list
      // twice before the lookup.
      const joiningIds = ownGroups(call).flatMap(({ requestIds }) => requestIds);
      return {
        updated_podcast: countOn('new_episodes'),
        updated_podcast_unread: countOn('new_episodes') > 0,
        group_notifications: countOn('group'),
        group_notifications_unread: countOn('group') > 0,
        follow_request: peopleAskingToFollow(call).length,
        follow_request_unread: isNew('follow_request'),
        group_join_request: findPeople(call, joiningIds).length,
        group_join_request_unread: isNew('group_join_request'),
      };
    },
  },
  'v2/notifications/v3-return-all-notifications': {
    method: 'GET',
    answer(call) {
      // `setHours` returns the changed time as a number, here the last midnight in the server's
      // time zone.
      const midnight = new Date().setHours(0, 0, 0, 0);
      // The page is cut before the division into days, so `limit` covers the three lists together,
      // and one of them can be empty on a given page.
      const page = pageOf(call, onScreen(call, textOf(call, 'screen')));
      // The start is included and the end is not, so the ranges never overlap. On the 10th,
      // `today` begins at midnight of the 10th, `this_week` covers the 4th to the 9th, and `older`
      // ends where the 4th begins.
      const between = (from: number, until: number) =>
        listed(
          call,
          page.filter(({ at }) => at >= from && at < until),
        );
      return {
        today: between(midnight, Number.POSITIVE_INFINITY),
        this_week: between(midnight - 6 * day, midnight),
        older: between(0, midnight - 6 * day),
      };
    },
  },
  'v2/notifications/updated-podcast-notifications': {
    method: 'GET',
    answer: (call) => listed(call, pageOf(call, onScreen(call, 'new_episodes'))),
  },
  'v2/notifications/set-notifications-read': {
    method: 'GET',
    answer: actionHandler((call) => markRead(onScreen(call, textOf(call, 'screen')))),
  },
  'v2/notifications/delete-notification': {
    method: 'GET',
    answer: actionHandler((call) => deleteNotification(call, numberOf(call, 'notificationId'))),
  },
  'v2/notifications/notify-others-user-i-joined-sonavera': {
    method: 'POST',
    answer: actionHandler((call) => notifyOfJoining(call, sentIds(call))),
  },

  'v2/notifications/follow-requests': {
    method: 'GET',
    answer: (call) => peopleAskingToFollow(call).map((person) => listedPerson(call, person)),
  },
  'v2/notifications/action-follow-request': {
    method: 'POST',
    answer: actionHandler((call) => {
      const isAccepted = booleanOf(call, 'accept_request');
      answerFollowRequest(call, numberOf(call, 'requesting_user_id'), isAccepted);
    }),
  },
  'v2/notifications/pending-group-members': {
    method: 'GET',
    // A group that nobody asks to join still gets an entry.
    answer: (call) =>
      ownGroups(call).map(({ id, name, requestIds }) => ({
        group_id: id,
        group_name: name,
        pending_members: findPeople(call, requestIds).map((person) => listedPerson(call, person)),
      })),
  },
  'v2/groups/accept-or-reject-join-request': {
    method: 'POST',
    answer: actionHandler((call) => {
      const [groupId, personId] = [numberOf(call, 'group_id'), numberOf(call, 'user_id')];
      answerJoinRequest(call, groupId, personId, booleanOf(call, 'accept_request'));
    }),
  },
} as const satisfies Paths;
