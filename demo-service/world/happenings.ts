import { byId, idOf } from '../collections.ts';
import { adminIds, groupsOf, isAdminOf } from './members.ts';
import type { NotificationKind } from './notificationKinds.ts';
import { danaFolloweeIds, known } from './people.ts';
import { subscribedShowIds } from './picks.ts';
import type { Random } from './random.ts';
import { day } from './time.ts';
import type { Moment, Post, TaggedText, World } from './types.ts';
import { canSee } from './visibility.ts';

/** An event behind a notification: its time, its sender, and the records it concerns. */
export type Happening = {
  at: Moment;
  senderId?: number;
  groupId?: number;
  showId?: number;
  episodeId?: number;
  playlistId?: number;
  postId?: number;
  commentId?: number;
  quote?: string;
};
type Happenings = Partial<Record<NotificationKind, Happening[]>>;

const isYours = ({ authorId }: { authorId: number }) => authorId === known.dana;
const isForeign = ({ authorId }: { authorId: number }) => authorId !== known.dana;
const mentionsYou = ({ mentions }: TaggedText) =>
  mentions.some(({ personId }) => personId === known.dana);

function amongPeople(world: World, recently: () => Moment): Happenings {
  const followers = (accepted: boolean) =>
    world.follows
      .filter(({ followeeId, isAccepted }) => followeeId === known.dana && isAccepted === accepted)
      .map(({ followerId, at }) => ({ senderId: followerId, at }));
  const friends = danaFolloweeIds(world).map((senderId) => ({ senderId, at: recently() }));
  return {
    follow_alert: followers(true),
    follow_request: followers(false),
    friend_join: friends,
    celebrity_join: friends.filter(({ senderId }) => world.people.get(senderId)?.isVerified),
    recommendation: [...world.recommendations.values()]
      .filter(({ item }) => item.kind === 'episode')
      .map(({ senderId, item, text, at }) => ({ senderId, episodeId: item.id, quote: text, at })),
  };
}

function inPosts(world: World, random: Random, now: Moment): Happenings {
  const seen = [...world.posts.values()].filter((post) => canSee(world, known.dana, post));
  const seenIds = new Set(seen.map(idOf));
  const yours = byId(seen.filter(isYours));
  const others = seen.filter(isForeign);
  const comments = [...world.comments.values()].filter(isForeign);
  const friends = new Set(danaFolloweeIds(world));

  const fromPost = ({ id, authorId, item, at }: Post): Happening => ({
    senderId: authorId,
    postId: id,
    ...(item?.kind === 'episode' && { episodeId: item.id }),
    at,
  });
  const onEpisodes = (wanted: Post['kind']) =>
    others
      .filter(({ kind, groupId }) => kind === wanted && groupId === null)
      .filter(({ authorId, item }) => friends.has(authorId) && item?.kind === 'episode')
      .map(fromPost);
  return {
    new_review: onEpisodes('review'),
    follower_listen: onEpisodes('listen'),
    thought_mention: others.filter(mentionsYou).map(fromPost),
    post_liked: world.likes.flatMap(({ kind, id, personId }) => {
      const post = kind === 'post' && personId !== known.dana ? yours.get(id) : undefined;
      return post ? [{ senderId: personId, postId: id, at: random.moment(post.at, now) }] : [];
    }),
    new_comment: comments
      .filter(({ postId }) => yours.has(postId))
      .map(({ authorId, postId, at }) => ({ senderId: authorId, postId, at })),
    comment_mention: comments
      .filter((comment) => mentionsYou(comment) && seenIds.has(comment.postId))
      .map(({ authorId, id, at }) => ({ senderId: authorId, commentId: id, at })),
    discussion_mention: [...world.discussions.values()]
      .filter((discussion) => isForeign(discussion) && mentionsYou(discussion))
      .map(({ authorId, showId, at }) => ({ senderId: authorId, showId, at })),
  };
}

function inGroups(world: World, recently: () => Moment): Happenings {
  const groups = [...world.groups.values()];
  const joined = groupsOf(world, known.dana);
  const led = joined.filter((group) => isAdminOf(group, known.dana));
  const joinedIds = new Set(joined.map(idOf));
  return {
    group_join: joined.flatMap(({ id, members }) =>
      members
        .filter(({ personId }) => personId !== known.dana)
        .map(({ personId, joinedAt }) => ({ senderId: personId, groupId: id, at: joinedAt })),
    ),
    group_invitation: groups
      .filter(({ invitedIds }) => invitedIds.includes(known.dana))
      .flatMap((group) =>
        adminIds(group).map((senderId) => ({ senderId, groupId: group.id, at: recently() })),
      ),
    group_join_request: led.flatMap(({ id, requestIds }) =>
      requestIds.map((senderId) => ({ senderId, groupId: id, at: recently() })),
    ),
    group_share: [...world.posts.values()].flatMap(({ id, authorId, groupId, at }) =>
      groupId !== null && joinedIds.has(groupId) && authorId !== known.dana
        ? [{ senderId: authorId, groupId, postId: id, at }]
        : [],
    ),
    group_prompt: joined.map(({ id }) => ({ groupId: id, at: recently() })),
    group_member_status: led.map(({ id }) => ({ groupId: id, at: recently() })),
    new_feat_groups: groups
      .filter(({ isRecommended, isPrivate }) => isRecommended && !isPrivate)
      .map(({ id }) => ({ groupId: id, at: recently() })),
  };
}

function inTheCatalogue(world: World, recently: () => Moment, now: Moment): Happenings {
  const subscribedIds = new Set(
    subscribedShowIds(world, known.dana).filter((showId) => !world.shows.get(showId)?.isBroken),
  );
  const risen = world.charts.episodes.week.filter(
    ({ lastPosition }, index) => lastPosition !== null && lastPosition > index + 1,
  );
  const suggested = risen.map(({ id }) => ({ episodeId: id, at: recently() }));
  return {
    updated_podcast: [...world.episodes.values()]
      .filter(
        ({ showId, publishedAt }) => subscribedIds.has(showId) && now - publishedAt < 30 * day,
      )
      .map(({ id, showId, publishedAt }) => ({ episodeId: id, showId, at: publishedAt })),
    auto_recommend: suggested,
    trending_episode: suggested,
    new_feat_user: [...world.playlists.values()]
      .filter(({ isFeatured }) => isFeatured)
      .map(({ id }) => ({ playlistId: id, at: recently() })),
  };
}

/**
 * The seeded events that concern Dana, by notification kind. Kinds without an event are left out.
 */
export function findHappenings(world: World, random: Random, now: Moment): Happenings {
  const recently = () => random.moment(now - 30 * day, now);
  return {
    ...amongPeople(world, recently),
    ...inPosts(world, random, now),
    ...inGroups(world, recently),
    ...inTheCatalogue(world, recently, now),
  };
}
