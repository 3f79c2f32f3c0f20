/*
 * Builds the objects that tell a client about notifications and recommendations. The websocket
 * forms nest the sender and the item through `nestedPersonById` and `nestedItem`, while the v2
 * form is flat and looks up its rows itself. Nothing is stored here: the records are derived from
 * `call.world` on each call.
 */
import { showOfEpisode } from '../../world/picks.ts';
import type { Notification, Recommendation } from '../../world/types.ts';
import type { OwnCall } from '../call.ts';
import { dateText, pictureUrl } from '../records.ts';
import { nestedPersonById } from './people.ts';
import { nestedItem } from './posts.ts';

export function notificationRecord(call: OwnCall, { id, senderId, episodeId }: Notification) {
  const episode = episodeId === null ? null : ({ kind: 'episode', id: episodeId } as const);
  // An episode also brings its show, so `podcast_data` is filled from the episode id alone.
  // Without an episode both are null.
  const { podcast_data, episode_data } = nestedItem(call, episode);
  return {
    id,
    sender_data: nestedPersonById(call, senderId),
    extra_data: { podcast_data, episode_data },
  };
}

/**
 * A notification in a v2 list. Its image shows the sender, group or show, depending on the list.
 */
export function listedNotification(call: OwnCall, notification: Notification) {
  const { id, screen, senderId, groupId, episodeId, place } = notification;
  const { people, groups } = call.world;
  const sender = people.get(senderId ?? 0);
  // `screen` picks one of these. A missing row or picture reaches `pictureUrl` as null.
  const pictures = {
    main: sender?.picture,
    group: groups.get(groupId ?? 0)?.picture,
    new_episodes: showOfEpisode(call.world, episodeId)?.picture,
  };
  return {
    notification_id: id,
    sender_id: senderId,
    group_id: groupId,
    episode_id: episodeId,
    image_url: pictureUrl(call, pictures[screen] ?? null),
    is_influencer: sender?.isVerified ?? false,
    notification_title: notification.title,
    notification_text: notification.text,
    unread: notification.isUnread,
    created_date: dateText(notification.at),
    recommend_text: notification.quote,
    location: place.kind,
    location_id: place.id,
    location_title: place.title,
  };
}

/**
 * An episode's recommendation has `is_show` false although `nestedItem` fills its `podcast_data`
 * too.
 */
export const recommendationRecord = (call: OwnCall, recommendation: Recommendation) => ({
  id: recommendation.id,
  content_type: recommendation.item.kind,
  is_show: recommendation.item.kind === 'podcast',
  sender_data: nestedPersonById(call, recommendation.senderId),
  ...nestedItem(call, recommendation.item),
  recommend_text: recommendation.text,
  created_date: dateText(recommendation.at),
});
