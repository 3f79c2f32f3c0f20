import { type OwnCall, refuse } from '../answers/call.ts';
import { latestFirst } from '../collections.ts';
import type { Happening } from '../world/happenings.ts';
import { type NotificationKind, settingOf } from '../world/notificationKinds.ts';
import { writeNotification } from '../world/notifications.ts';
import { canSeePerson, followeeIds, followerIds } from '../world/relations.ts';
import { removeNotifications } from '../world/removal.ts';
import type { Item, Notification, Person, World } from '../world/types.ts';
import { newId } from '../world/world.ts';

/** The message pushed when a person's notifications or follow counts have changed. */
const updateMessageId = 26;

export const followCounts = (world: World, personId: number) => ({
  following_count: followeeIds(world, personId).length,
  follower_count: followerIds(world, personId).length,
});

/** Pushes an update to a person's clients, which decide from `kind` what to reload. */
function pushUpdate({ world, sendTo }: OwnCall, receiverId: number, kind: NotificationKind) {
  const counts = followCounts(world, receiverId);
  sendTo(receiverId, { message_id: updateMessageId, notification_type: kind, ...counts });
}

/** Pushes a person's current follow counts without creating a notification. */
export const pushFollowCounts = (call: OwnCall, personId: number) =>
  pushUpdate(call, personId, 'follow_count_update');

/** The field of a notification's `Happening` that refers to an item. */
export function aboutItem(
  item: Item | null,
): Pick<Happening, 'episodeId' | 'showId' | 'playlistId'> {
  if (item?.kind === 'episode') return { episodeId: item.id };
  if (item?.kind === 'podcast') return { showId: item.id };
  return item ? { playlistId: item.id } : {};
}

/** Creates a notification, unless the receiver has turned its kind off. Returns whether it did. */
export function notifyOf(
  call: OwnCall,
  receiver: Person,
  kind: NotificationKind,
  happening: Omit<Happening, 'at'>,
): boolean {
  const { world } = call;
  const setting = settingOf[kind];
  if (setting && !receiver.notify[setting]) return false;

  const now = Date.now();
  const id = newId(world);
  const notification = writeNotification(world, receiver.id, kind, { ...happening, at: now }, now);
  world.notifications.set(id, { id, ...notification });
  pushUpdate(call, receiver.id, kind);
  return true;
}

/**
 * Notifies a person of the caller's action, unless they are the caller, suspended, or either blocks
 * the other. Returns whether a notification was created.
 */
export function notify(
  call: OwnCall,
  receiverId: number,
  kind: NotificationKind,
  about: Omit<Happening, 'at' | 'senderId'> = {},
): boolean {
  const { world, me } = call;
  const receiver = world.people.get(receiverId);
  if (!receiver || receiver === me || !canSeePerson(world, me.id, receiver)) return false;
  return notifyOf(call, receiver, kind, { ...about, senderId: me.id });
}

/** Notifies people that the caller has joined Sonavera, each at most once. */
export function notifyOfJoining(call: OwnCall, personIds: number[]) {
  const told = [...call.world.notifications.values()]
    .filter(({ kind, senderId }) => kind === 'friend_join' && senderId === call.me.id)
    .map(({ receiverId }) => receiverId);
  for (const id of new Set(personIds)) if (!told.includes(id)) notify(call, id, 'friend_join');
}

/** Removes the notification about an action that the caller has undone. */
export function withdrawNotification(
  { world, me }: OwnCall,
  receiverId: number,
  kind: NotificationKind,
  placeId: number,
) {
  removeNotifications(
    world,
    (one) =>
      one.senderId === me.id &&
      one.receiverId === receiverId &&
      one.kind === kind &&
      one.place.id === placeId,
  );
}

/** The caller's notifications, newest first. */
export const notificationsOf = ({ world, me }: OwnCall): Notification[] =>
  latestFirst([...world.notifications.values()].filter(({ receiverId }) => receiverId === me.id));

export const unreadOf = (call: OwnCall) => notificationsOf(call).filter(({ isUnread }) => isUnread);

export function findNotification({ world, me }: OwnCall, id: number): Notification {
  const notification = world.notifications.get(id);
  return notification?.receiverId === me.id ? notification : refuse('This isn’t yours.');
}

export function deleteNotification(call: OwnCall, id: number) {
  call.world.notifications.delete(findNotification(call, id).id);
}

export function markRead(notifications: Notification[]) {
  for (const notification of notifications) notification.isUnread = false;
}
