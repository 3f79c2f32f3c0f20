import * as kinds from '@/core/constants/server';
import { list, type Shape } from '@/core/records/shapes';
import { mergeRecords, receiveRecords, updateRecords } from '../caches/arrivals';
import type { EntityCacheKey, EntityOf } from '../caches/entityCaches';
import {
  commentRecord,
  discussionRecord,
  type EpisodeRecord,
  episodeRecord,
  type FeedItemRecord,
  feedItemRecord,
  notificationRecord,
  type PodcastRecord,
  podcastRecord,
  recommendationRecord,
  type UserProfileRecord,
  userProfileRecord,
} from '../caches/entityRecords';
import type { Effects, ServerMessage } from './messages';

/** Caches the records of a message, then calls `updateEmbedded` to update the records embedded in them. */
const store =
  <Key extends EntityCacheKey>(
    field: string,
    key: Key,
    shape: Shape<EntityOf<Key>>,
    updateEmbedded?: (records: EntityOf<Key>[]) => void,
  ) =>
  (message: ServerMessage): void => {
    const records = list(shape)(message[field]) ?? [];
    receiveRecords(key, records);
    updateEmbedded?.(records);
  };

// The fields that a cached record takes from a copy of it that is embedded in another record.

const nameOf = (person?: UserProfileRecord) =>
  person && {
    id: person.id,
    username: person.username,
    first_name: person.first_name,
    last_name: person.last_name,
    is_influencer: person.is_influencer,
    profile_url: person.profile_url,
  };

const authorOf = (person?: UserProfileRecord) =>
  person && { ...nameOf(person), id: person.id, user_type: person.user_type };

const titleOf = (item?: Pick<PodcastRecord, 'id' | 'title'>) =>
  item && { id: item.id, title: item.title };

const episodeOf = (episode?: Omit<EpisodeRecord, 'podcast_data'>) =>
  episode && {
    id: episode.id,
    title: episode.title,
    image: episode.image,
    review_average: episode.review_average,
  };

/** A post also carries the listen count of its episode. */
const postedEpisodeOf = ({ episode_data, listen_data }: FeedItemRecord) =>
  episode_data && {
    ...episodeOf(episode_data),
    id: episode_data.id,
    friend_listen_data: listen_data && {
      listen_count: listen_data.listen_count,
      listened_users: listen_data.listened_users,
    },
  };

const refreshAuthors = (written: { user_data?: UserProfileRecord }[]) =>
  updateRecords(
    'userProfileDataCache',
    written.map(({ user_data }) => authorOf(user_data)),
  );

/** Responses that carry complete records. */
export const completeRecords: Effects = {
  [kinds.FEED_ITEMS_FOR_IDS_RESPONSE]: store(
    'feed_items',
    'feedItemDataCache',
    feedItemRecord,
    (posts) => {
      mergeRecords(
        'userProfileDataCache',
        posts.map(({ user_data }) => user_data),
      );
      updateRecords(
        'podcastsDataCache',
        posts.map(({ podcast_data }) => titleOf(podcast_data)),
      );
      updateRecords('episodesDataCache', posts.map(postedEpisodeOf));
    },
  ),
  [kinds.PODCASTS_FOR_IDS_RESPONSE]: store('podcasts', 'podcastsDataCache', podcastRecord),
  [kinds.PODCAST_EPISODES_FOR_IDS_RESPONSE]: store('episodes', 'episodesDataCache', episodeRecord),
  [kinds.USER_PROFILES_FOR_IDS_RESPONSE]: store(
    'user_profiles',
    'userProfileDataCache',
    userProfileRecord,
  ),
  [kinds.COMMENTS_FOR_IDS_RESPONSE]: store(
    'feed_comments',
    'commentsDataCache',
    commentRecord,
    refreshAuthors,
  ),
  [kinds.DISCUSSIONS_FOR_IDS_RESPONSE]: store(
    'podcast_discussions',
    'discussionsDataCache',
    discussionRecord,
    refreshAuthors,
  ),
  [kinds.NOTIFICATIONS_FOR_IDS_RESPONSE]: store(
    'notifications',
    'notificationsDataCache',
    notificationRecord,
    (all) => {
      updateRecords(
        'userProfileDataCache',
        all.map(({ sender_data }) => nameOf(sender_data)),
      );
      updateRecords(
        'podcastsDataCache',
        all.map(({ extra_data }) => titleOf(extra_data?.podcast_data)),
      );
      updateRecords(
        'episodesDataCache',
        all.map(({ extra_data }) => titleOf(extra_data?.episode_data)),
      );
    },
  ),
  [kinds.RECOMMENDATIONS_FOR_IDS_RESPONSE]: store(
    'recommendations',
    'recommendationsDataCache',
    recommendationRecord,
    (all) => {
      updateRecords(
        'userProfileDataCache',
        all.map(({ sender_data }) => authorOf(sender_data)),
      );
      updateRecords(
        'podcastsDataCache',
        all.map(({ podcast_data }) => titleOf(podcast_data)),
      );
      updateRecords(
        'episodesDataCache',
        all.map(({ episode_data }) => episodeOf(episode_data)),
      );
    },
  ),
};
