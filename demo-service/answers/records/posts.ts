/*
 * Turns posts into the websocket and v2 formats, each with its reactions, author and linked item.
 * `subjectOf` resolves an item to its stored row for both formats; `nestedItem` then wraps it for
 * websocket records, and `linkedItem` flattens it for v2 posts. Likes and comments are looked up
 * again for each record, so the figures follow the current world.
 */
import { isAdmin } from '../../acts/groups.ts';
import { isBookmarked } from '../../acts/library.ts';
import { commentsOn, likesOf } from '../../world/picks.ts';
import type { Item, Like, Post, World } from '../../world/types.ts';
import type { OwnCall } from '../call.ts';
import { dateText } from '../records.ts';
import { episodeDetails, nestedEpisode } from './episodes.ts';
import { friendListenData, postsAbout } from './listeners.ts';
import { listedPerson, nestedPersonById, taggedUserData, taggedUsers } from './people.ts';
import { linkedPlaylist, nestedPlaylist } from './playlists.ts';
import { linkedShow, nestedShow } from './shows.ts';

/** Whether the caller likes a post, comment or discussion, and its like count. */
export function likeData({ world, me }: OwnCall, kind: Like['kind'], id: number) {
  const likes = likesOf(world, kind, id);
  return {
    liked: likes.some(({ personId }) => personId === me.id),
    like_count: likes.length,
  };
}

/** A post's like and comment figures, as pushed to its readers. */
export function reactionsTo(world: World, personId: number, { id }: Post) {
  // `personId` is the reader for whom comments are looked up, whereas likes are counted without
  // regard to the reader. The latest comment is the last in the list, or null if there are none.
  const comments = commentsOn(world, personId, id);
  return {
    like_count: likesOf(world, 'post', id).length,
    comment_count: comments.length,
    latest_comment: comments.at(-1)?.id ?? null,
  };
}

function subjectOf({ shows, episodes, playlists }: World, item: Item | null) {
  // Gives the id just for the matching kind and 0 otherwise. For `{ kind: 'episode', id: 7 }` the
  // lookups use episode 7, show 0 and playlist 0, so at most one row is found as long as no row
  // has the id 0.
  const idAs = (kind: Item['kind']) => (item?.kind === kind ? item.id : 0);
  return {
    episode: episodes.get(idAs('episode')),
    show: shows.get(idAs('podcast')),
    playlist: playlists.get(idAs('playlist')),
  };
}

/** The show, episode and list of a post or recommendation; those that don't apply are null. */
export function nestedItem(call: OwnCall, item: Item | null) {
  const { episode, show, playlist } = subjectOf(call.world, item);
  // An episode falls back to the show it belongs to, so its record has both. A playlist or a null
  // item leads to id 0 and thus to no show.
  const itsShow = show ?? call.world.shows.get(episode?.showId ?? 0);
  return {
    podcast_data: itsShow ? nestedShow(call, itsShow) : null,
    episode_data: episode ? nestedEpisode(call, episode) : null,
    playlist_data: playlist ? nestedPlaylist(call, playlist) : null,
  };
}

/** A post in the websocket format. */
export function feedItemRecord(call: OwnCall, post: Post) {
  const { world, me } = call;
  const { id, authorId, item, groupId } = post;
  const comments = commentsOn(world, me.id, id);
  const nested = nestedItem(call, item);
  // A post without an item passes an empty list, so the listen fields below are still present.
  const listens = friendListenData(call, item ? postsAbout(call, item) : []);
  // The `podcast`, `episode` and `playlist` ids are read from the nested records, so they are null
  // exactly when those are. An episode's post therefore has a `podcast` id as well, although its
  // `content_type` is 'episode'.
  return {
    id,
    item_type: post.kind,
    content_type: item?.kind ?? null,
    is_show: item?.kind === 'podcast',
    owner: authorId === me.id,
    user: authorId,
    user_data: nestedPersonById(call, authorId),
    podcast: nested.podcast_data?.id ?? null,
    episode: nested.episode_data?.id ?? null,
    playlist: nested.playlist_data?.id ?? null,
    ...nested,
    bookmark_data: { bookmarked: item !== null && isBookmarked(call, item) },
    listen_data: {
      listen_count: listens.listen_count,
      listened_users: listens.listened_users,
      is_friends: listens.is_friends,
    },
    like_data: likeData(call, 'post', id),
    comment_data: {
      commented: comments.some((comment) => comment.authorId === me.id),
      comment_count: comments.length,
      latest_comment: comments.at(-1)?.id ?? null,
    },
    review_data: { review_text: post.text, review_stars: post.stars, tags: post.tags },
    review_text: post.text,
    review_stars: post.stars,
    tagged_user_data: taggedUserData(world, post),
    is_hidden: post.isHidden,
    group_data: groupId === null ? null : { id: groupId, is_pinned: post.isPinned },
    created_date: dateText(post.at),
  };
}

/** A post's item in the v2 format, with the post's stars as `user_episode_rating`. */
function linkedItem(call: OwnCall, { item, stars }: Post) {
  const { episode, show, playlist } = subjectOf(call.world, item);
  // A kind that doesn't apply is undefined, and `??` moves on to the next one. An episode gets its
  // own details here, without the fallback to its show that `nestedItem` has.
  const linked =
    (episode && episodeDetails(call, episode)) ??
    (show && linkedShow(call, show)) ??
    (playlist && linkedPlaylist(call, playlist));
  // The rating is spread last so that the post's stars win over a field of the same name in the
  // details.
  return linked ? { ...linked, user_episode_rating: stars } : null;
}

/** A post in the v2 format. */
export function feedPost(call: OwnCall, post: Post) {
  const { world, me } = call;
  const author = world.people.get(post.authorId);
  const group = world.groups.get(post.groupId ?? 0);
  const likes = likeData(call, 'post', post.id);
  // A deleted author gives null `user_details` but keeps the post. Without a group, the
  // `undefined` check comes before `isAdmin`, so that is called with a real group.
  return {
    feed_item_id: post.id,
    linked_entity_type: post.item?.kind ?? 'None',
    linked_entity_data: linkedItem(call, post),
    user_details: author ? listedPerson(call, author) : null,
    is_own_feed_item: post.authorId === me.id,
    is_hidden: post.isHidden,
    created_date: dateText(post.at),
    group_id: post.groupId,
    group_name: group?.name ?? null,
    is_group_admin: group !== undefined && isAdmin(call, group),
    is_pinned_feed_item: post.isPinned,
    review_text: post.text,
    tagged_users: taggedUsers(world, post),
    number_of_likes: likes.like_count,
    is_liked: likes.liked,
    number_of_comments: commentsOn(world, me.id, post.id).length,
  };
}
