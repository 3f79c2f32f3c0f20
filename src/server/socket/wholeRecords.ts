import * as kinds from '@/core/constants/server';
import { getField } from '@/core/records';
import { mergeRecords, receiveRecords, refreshRecords } from '../caches/arrivals';
import { cachedRecord, type EntityCacheKey, type EntityOf } from '../caches/entityCaches';
import type { FeedItemRecord } from '../caches/entityRecords';
import type { Effects, ServerMessage } from './messages';

/** A record inside others, and what the cached one takes over from it. */
interface Newer {
  at: string;
  cache: EntityCacheKey;
  fields: readonly string[];
}

/** As it is: what the one inside lacks goes missing in the cached one, too. */
const partOf = (inside: { id: number } | undefined, fields: readonly string[]) =>
  inside && {
    id: inside.id,
    ...Object.fromEntries(fields.map((name) => [name, getField(inside, name)])),
  };

/** Stores the records of a message, and brings what they say of other records to these. */
const store =
  <Key extends EntityCacheKey>(list: string, key: Key, newer: Newer[] = []) =>
  (message: ServerMessage): void => {
    const records = getField<EntityOf<Key>[]>(message, list, []);
    receiveRecords(key, records);
    for (const { at, cache, fields } of newer) {
      refreshRecords(
        cache,
        records.map((record) => partOf(getField(record, at), fields)),
      );
    }
  };

const sender = ['username', 'first_name', 'last_name', 'is_influencer', 'profile_url'];
const writer = [...sender, 'user_type'];
const episode = ['title', 'image', 'review_average'];

const storePosts = store('feed_items', 'feedItemDataCache', [
  { at: 'podcast_data', cache: 'podcastsDataCache', fields: ['title'] },
]);

/** A post also tells whether its episode is bookmarked, and how often it was listened to. */
const episodeOf = ({ episode_data, bookmark_data, listen_data }: FeedItemRecord) =>
  episode_data && {
    ...partOf(episode_data, episode),
    id: episode_data.id,
    ...(bookmark_data && { bookmarked: bookmark_data.bookmarked }),
    friend_listen_data: {
      ...cachedRecord('episodesDataCache', episode_data.id)?.friend_listen_data,
      listen_count: listen_data?.listen_count ?? 0,
      listened_users: listen_data?.listened_users ?? [],
    },
  };

/** Answers that bring whole records. */
export const wholeRecords: Effects = {
  [kinds.FEED_ITEMS_FOR_IDS_RESPONSE]: (message: ServerMessage) => {
    storePosts(message);
    const posts = getField<FeedItemRecord[]>(message, 'feed_items', []);
    mergeRecords(
      'userProfileDataCache',
      posts.map(({ user_data }) => user_data),
    );
    refreshRecords('episodesDataCache', posts.map(episodeOf));
  },
  [kinds.PODCASTS_FOR_IDS_RESPONSE]: store('podcasts', 'podcastsDataCache'),
  [kinds.PODCAST_EPISODES_FOR_IDS_RESPONSE]: store('episodes', 'episodesDataCache'),
  [kinds.USER_PROFILES_FOR_IDS_RESPONSE]: store('user_profiles', 'userProfileDataCache'),
  [kinds.COMMENTS_FOR_IDS_RESPONSE]: store('feed_comments', 'commentsDataCache', [
    { at: 'user_data', cache: 'userProfileDataCache', fields: writer },
  ]),
  [kinds.DISCUSSIONS_FOR_IDS_RESPONSE]: store('podcast_discussions', 'discussionsDataCache', [
    { at: 'user_data', cache: 'userProfileDataCache', fields: writer },
  ]),
  [kinds.NOTIFICATIONS_FOR_IDS_RESPONSE]: store('notifications', 'notificationsDataCache', [
    { at: 'sender_data', cache: 'userProfileDataCache', fields: sender },
    { at: 'extra_data.podcast_data', cache: 'podcastsDataCache', fields: ['title'] },
    { at: 'extra_data.episode_data', cache: 'episodesDataCache', fields: ['title'] },
  ]),
  [kinds.RECOMMENDATIONS_FOR_IDS_RESPONSE]: store('recommendations', 'recommendationsDataCache', [
    { at: 'sender_data', cache: 'userProfileDataCache', fields: writer },
    { at: 'podcast_data', cache: 'podcastsDataCache', fields: ['title'] },
    { at: 'episode_data', cache: 'episodesDataCache', fields: episode },
  ]),
};
