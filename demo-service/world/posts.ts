/*
 * Seeds posts, comments, discussions and likes. `makePosts` draws on the people, shows, playlists,
 * listens and groups in the world; `makeComments` needs the finished posts, and `makeLikes` needs
 * posts, comments and discussions. The makers return their results and leave the world unchanged,
 * so the caller has to store each one before the next call. All texts pass through `writer`, which
 * picks the people to mention and has `tag` store them by position.
 */
import { byId } from '../collections.ts';
import { reviewTags } from './categories.ts';
import { reviewedEpisodeId, workingShows } from './library.ts';
import { tag } from './mentions.ts';
import { activePeople, known } from './people.ts';
import type { Random } from './random.ts';
import { commentTexts, discussionTexts, reviewTexts, thoughtTexts } from './texts.ts';
import { day } from './time.ts';
import type { Comment, Item, Like, Listen, Moment, Person, Post, World } from './types.ts';
import type { Audience } from './visibility.ts';

const firstPostId = 10_001;
const firstCommentId = 20_001;
const firstDiscussionId = 60_001;

/** Returns a function that turns each "@someone" into a mention of a non-author, often Dana. */
function writer(random: Random, active: Person[]) {
  // Holds active people only, so `tag` leaves the name of a suspended person in the text as it is.
  const ids = new Map(active.map(({ id, username }) => [username, id]));
  const you = active.filter(({ id }) => id === known.dana);
  return (text: string, authorId: number) => {
    // Draws again when it hits the author, so there must be another active person. For Dana's own
    // texts, the one in five draws that picks her is repeated.
    const someone = (): string => {
      const { id, username } = random.pick(random.chance(0.2) ? you : active);
      return id === authorId ? someone() : `@${username}`;
    };
    return tag(text.replaceAll('@someone', someone), (username) => ids.get(username));
  };
}

/** A seeded post's item, and the earliest time at which the post can have been written. */
type Subject = { item: Item | null; since: Moment };

const heard = ({ episodeId, at }: Listen): Subject => ({
  item: { kind: 'episode', id: episodeId },
  since: at,
});

/**
 * Seeds 15 to 25 posts per person and 30 of Dana's, plus the reviews of `reviewedEpisodeId` and the
 * group posts.
 */
export function makePosts(world: World, random: Random, now: Moment) {
  const authors = activePeople(world);
  const write = writer(random, authors);
  const shows = workingShows(world);
  const playlists = [...world.playlists.values()].filter(({ isPublic }) => isPublic);
  // Each listen to this episode gets a review of its own further down, so these listens are kept
  // out of the random draws.
  const isReviewed = ({ episodeId }: Listen) => episodeId === reviewedEpisodeId;
  const listensByPerson = Map.groupBy(
    world.listens.filter((listen) => !isReviewed(listen)),
    ({ personId }) => personId,
  );

  // Half of these are about a show, a quarter about a playlist and a quarter about nothing: 0.6,
  // for example, gives a playlist. Its post can't be older than the playlist.
  const anything = (): Subject => {
    const dice = random.fraction();
    // Every show is older than 40 days.
    const since = random.moment(now - 40 * day, now);
    if (dice < 0.5) return { item: { kind: 'podcast', id: random.pick(shows).id }, since };
    if (dice > 0.75) return { item: null, since };
    const { id, createdAt } = random.pick(playlists);
    return { item: { kind: 'playlist', id }, since: Math.max(since, createdAt) };
  };
  // Only episodes get stars and tags; zero stars means no rating. The time is within a day after
  // `since`, but not in the future.
  const review = (authorId: number, { item, since }: Subject): Omit<Post, 'id'> => {
    const isOnEpisode = item?.kind === 'episode';
    return {
      ...write(random.pick(item ? reviewTexts : thoughtTexts), authorId),
      authorId,
      kind: 'review',
      item,
      stars: isOnEpisode ? random.whole(2, 5) : 0,
      tags: isOnEpisode ? random.sample(reviewTags, random.whole(0, 3)) : [],
      isHidden: random.chance(0.05),
      groupId: null,
      isPinned: false,
      at: random.whole(since, Math.min(since + day, now)),
    };
  };
  // About a third become bare listens, which lose the text, stars and tags and take the time of
  // the listen itself.
  const fromListen = (listen: Listen): Omit<Post, 'id'> => {
    const post = review(listen.personId, heard(listen));
    if (random.chance(0.65)) return post;
    return { ...post, kind: 'listen', text: '', mentions: [], stars: 0, tags: [], at: listen.at };
  };

  const own = authors.flatMap(({ id }) => {
    const isYou = id === known.dana;
    return [
      ...random
        .sample(listensByPerson.get(id) ?? [], isYou ? 25 : random.whole(12, 20))
        .map(fromListen),
      ...Array.from({ length: isYou ? 5 : random.whole(3, 5) }, () => review(id, anything())),
    ];
  });
  const ofOneEpisode = world.listens
    .filter(isReviewed)
    .map((listen) => review(listen.personId, heard(listen)));
  // A group gets as many posts as it has members, but the authors are drawn, so one member may
  // write several.
  const inGroups = [...world.groups.values()].flatMap(({ id, members }) =>
    members.map((_, index) => {
      const { personId, joinedAt } = random.pick(members);
      const listens = listensByPerson.get(personId) ?? [];
      const { item, since } = random.chance(0.75) ? heard(random.pick(listens)) : anything();
      // Nobody posts in a group before joining it.
      const post = review(personId, { item, since: Math.max(since, joinedAt) });
      // The first two drawn are pinned. Sorting comes later, so they needn't be the oldest.
      return { ...post, isHidden: false, groupId: id, isPinned: index < 2 };
    }),
  );
  // Sorting before numbering makes the ids rise with time, and `makeComments` relies on this
  // order.
  const posts = [...own, ...ofOneEpisode, ...inGroups]
    .sort((a, b) => a.at - b.at)
    .map((fields, index): Post => ({ id: firstPostId + index, ...fields }));
  return byId(posts);
}

/** Up to three comments on each post, and 45 on Dana's newest visible post outside groups. */
export function makeComments(world: World, audienceOf: Audience, random: Random, now: Moment) {
  const write = writer(random, activePeople(world));
  // The last match is the newest, as the posts are stored oldest first. If there is none, no post
  // gets the long thread.
  const yourNewest = [...world.posts.values()]
    .filter(({ authorId, groupId, isHidden }) => authorId === known.dana && !groupId && !isHidden)
    .at(-1);

  const comments = new Map<number, Comment>();
  for (const post of world.posts.values()) {
    const thread: Comment[] = [];
    const count = post === yourNewest ? 45 : random.whole(0, 3);
    for (let index = 0; index < count; index++) {
      // `comments` spans all posts, so its size gives the next free number.
      const id = firstCommentId + comments.size;
      const parent = thread.length > 0 && random.chance(0.3) ? random.pick(thread) : undefined;
      const authorId = random.pick(audienceOf(post)).id;
      // A reply inherits the thread of its parent: if 20002 answers 20001 and 20003 answers 20002,
      // all three have thread 20001. The times divide the span from the post until now evenly, so
      // three comments fall at a quarter, half and three quarters, and a reply is never older than
      // its parent.
      const comment = {
        ...write(random.pick(commentTexts), authorId),
        id,
        postId: post.id,
        authorId,
        threadId: parent?.threadId ?? id,
        parentId: parent?.id ?? null,
        at: post.at + Math.floor(((now - post.at) * (index + 1)) / (count + 1)),
      };
      thread.push(comment);
      comments.set(id, comment);
    }
  }
  return comments;
}

export function makeDiscussions(world: World, random: Random, now: Moment) {
  const authors = activePeople(world);
  const write = writer(random, authors);
  // Each of the first 20 shows gets every discussion text once. The ids follow the shows, not the
  // times.
  const discussions = [...world.shows.keys()].slice(0, 20).flatMap((showId) =>
    discussionTexts.map((text) => {
      const authorId = random.pick(authors).id;
      return { ...write(text, authorId), showId, authorId, at: now - random.whole(1, 40) * day };
    }),
  );
  return byId(discussions.map((fields, index) => ({ id: firstDiscussionId + index, ...fields })));
}

export function makeLikes(world: World, audienceOf: Audience, random: Random): Like[] {
  const everybody = activePeople(world);
  // Likes on a comment also come from the audience of its post.
  const readersOf = (postId: number) => {
    const post = world.posts.get(postId);
    return post ? audienceOf(post) : [];
  };
  const likes = (kind: Like['kind'], id: number, readers: Person[], most: number) =>
    random
      .sample(readers, random.whole(0, most))
      .map((person): Like => ({ personId: person.id, kind, id }));
  return [
    ...[...world.posts.keys()].flatMap((id) => likes('post', id, readersOf(id), 6)),
    ...[...world.comments.values()].flatMap(({ id, postId }) =>
      likes('comment', id, readersOf(postId), 2),
    ),
    ...[...world.discussions.keys()].flatMap((id) => likes('discussion', id, everybody, 6)),
  ];
}
