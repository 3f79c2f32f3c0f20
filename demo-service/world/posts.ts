import { showsThatWork, talkedAbout } from './library.ts';
import { tag } from './mentions.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import { commentTexts, discussionTexts, reviewTexts, thoughtTexts } from './texts.ts';
import type { Comment, Discussion, Item, Like, Moment, Person, Post, World } from './types.ts';

const hour = 60 * 60 * 1000;
const day = 24 * hour;
const firstPostId = 10_001;
const firstCommentId = 20_001;
const firstDiscussionId = 60_001;

const activePeople = ({ people }: World) =>
  [...people.values()].filter(({ isSuspended }) => !isSuspended);

/** Puts random people in the place of every "@someone". */
function writer(random: Random, active: Person[]) {
  const idOf = new Map(active.map(({ id, username }) => [username, id]));
  return (text: string) =>
    tag(
      text.replaceAll('@someone', () => `@${random.pick(active).username}`),
      (username) => idOf.get(username),
    );
}

/** What everybody listened to and said about it: 15 to 25 posts a person, 30 of them yours. */
export function makePosts(world: World, random: Random, now: Moment) {
  const authors = activePeople(world);
  const write = writer(random, authors);
  const episodes = talkedAbout(world);
  const shows = showsThatWork(world);
  const playlists = [...world.playlists.values()].filter(({ isPublic }) => isPublic);

  const subject = (): Item | null => {
    const dice = random.fraction();
    if (dice < 0.75) return { kind: 'episode', id: random.pick(episodes).id };
    if (dice < 0.87) return { kind: 'podcast', id: random.pick(shows).id };
    if (dice < 0.93) return { kind: 'playlist', id: random.pick(playlists).id };
    return null;
  };
  const post = (authorId: number, groupId: number | null): Omit<Post, 'id'> => {
    const item = subject();
    const isListen = item?.kind === 'episode' && groupId === null && random.chance(0.35);
    return {
      ...write(isListen ? '' : random.pick(item ? reviewTexts : thoughtTexts)),
      authorId,
      kind: isListen ? 'listen' : 'review',
      item,
      stars: item?.kind === 'episode' && !isListen ? random.whole(2, 5) : 0,
      isHidden: groupId === null && random.chance(0.05),
      groupId,
      isPinned: false,
      at: now - Math.floor(hour + 90 * day * random.fraction() ** 2),
    };
  };

  const own = authors.flatMap(({ id }) =>
    Array.from({ length: id === known.dana ? 30 : random.whole(15, 25) }, () => post(id, null)),
  );
  const inGroups = [...world.groups.values()].flatMap((group) =>
    Array.from({ length: group.members.length }, (_, index) => ({
      ...post(random.pick(group.members).personId, group.id),
      isPinned: index < 2,
    })),
  );
  const posts = [...own, ...inGroups]
    .sort((a, b) => a.at - b.at)
    .map((fields, index): Post => ({ id: firstPostId + index, ...fields }));
  return new Map(posts.map((one) => [one.id, one]));
}

/** Up to four comments on most posts, and 45 on your newest. */
export function makeComments(world: World, random: Random, now: Moment) {
  const authors = activePeople(world);
  const write = writer(random, authors);
  const yourNewest = [...world.posts.values()]
    .filter(({ authorId, groupId, isHidden }) => authorId === known.dana && !groupId && !isHidden)
    .at(-1);

  const comments = new Map<number, Comment>();
  for (const post of world.posts.values()) {
    const thread: Comment[] = [];
    const count = post === yourNewest ? 45 : random.whole(0, 4);
    for (let index = 0; index < count; index++) {
      const id = firstCommentId + comments.size;
      const parent = thread.length > 0 && random.chance(0.3) ? random.pick(thread) : undefined;
      const comment = {
        ...write(random.pick(commentTexts)),
        id,
        postId: post.id,
        authorId: random.pick(authors).id,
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
  const discussions = [...world.shows.keys()].slice(0, 20).flatMap((showId) =>
    discussionTexts.map((text) => ({
      ...write(text),
      showId,
      authorId: random.pick(authors).id,
      at: now - random.whole(1, 60) * day,
    })),
  );
  return new Map(
    discussions.map((fields, index): [number, Discussion] => {
      const id = firstDiscussionId + index;
      return [id, { id, ...fields }];
    }),
  );
}

export function makeLikes(world: World, random: Random): Like[] {
  const fans = activePeople(world);
  const likes = (kind: Like['kind'], ids: Iterable<number>, most: number) =>
    [...ids].flatMap((id) =>
      random
        .sample(fans, random.whole(0, most))
        .map((person): Like => ({ personId: person.id, kind, id })),
    );
  return [
    ...likes('post', world.posts.keys(), 9),
    ...likes('comment', world.comments.keys(), 3),
    ...likes('discussion', world.discussions.keys(), 6),
  ];
}
