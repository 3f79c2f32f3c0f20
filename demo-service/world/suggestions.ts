import { idOf, mostFirst } from '../collections.ts';
import { type ReviewTag, reviewTags } from './categories.ts';
import { postsOf } from './feeds.ts';
import { episodeIdsIn, listensOf, postsBy, showOfEpisode, subscribedShowIds } from './picks.ts';
import { suggestedWho } from './relations.ts';
import { day } from './time.ts';
import type { Period, Person, World } from './types.ts';
import { canSee } from './visibility.ts';

/** Each period's length, in milliseconds. */
const lengths: Record<Period, number> = {
  week: 7 * day,
  month: 30 * day,
  alltime: Number.POSITIVE_INFINITY,
};

/**
 * The episodes in the visible posts of a person's followees, those with the most listeners first.
 */
export function heardByFriends(world: World, personId: number, period: Period): number[] {
  const since = Date.now() - lengths[period];
  const posts = postsOf(world, personId, { of: 'followees' }).filter(({ at }) => at > since);
  const listeners = new Map<number, Set<number>>();
  for (const { item, authorId } of posts) {
    if (item?.kind !== 'episode') continue;
    listeners.set(item.id, (listeners.get(item.id) ?? new Set()).add(authorId));
  }
  return mostFirst(episodeIdsIn(posts), (id) => listeners.get(id)?.size ?? 0);
}

/** Popular episodes that match a person's interests and that they haven't listened to. */
export function recommendedEpisodeIds(world: World, { id: personId, interests }: Person): number[] {
  const heard = new Set(listensOf(world, personId).map(({ episodeId }) => episodeId));
  const wanted: string[] = interests;
  return world.charts.episodes.month.map(idOf).filter((id) => {
    const category = showOfEpisode(world, id)?.category ?? '';
    return !heard.has(id) && (wanted.length === 0 || wanted.includes(category));
  });
}

/** Follow suggestions, with the percentage of the person's subscriptions that each one shares. */
export function likeMinded(world: World, person: Person) {
  const own = new Set(subscribedShowIds(world, person.id));
  return suggestedWho(world, person, () => true)
    .map((id) => {
      const shared = subscribedShowIds(world, id).filter((showId) => own.has(showId));
      return { id, match: Math.round((100 * shared.length) / own.size) };
    })
    .filter(({ match }) => match > 0)
    .sort((a, b) => b.match - a.match);
}

/** The "good for" tags that a person has used in their reviews. */
export function tagsGivenBy(world: World, personId: number): ReviewTag[] {
  const given = new Set(postsBy(world, personId).flatMap(({ tags }) => tags));
  return reviewTags.filter((tag) => given.has(tag));
}

/** The shows with an episode that a person has publicly rated four stars or more, latest first. */
export function likedShowIds(world: World, personId: number): number[] {
  const nobody = 0;
  const liked = postsBy(world, personId).filter(
    (post) => post.stars >= 4 && post.groupId === null && canSee(world, nobody, post),
  );
  const showIds = episodeIdsIn(liked).flatMap((id) => world.episodes.get(id)?.showId ?? []);
  return [...new Set(showIds)];
}
