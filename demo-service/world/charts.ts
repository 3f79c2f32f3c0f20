import { idOf, mostFirst, tally } from '../collections.ts';
import { recentEpisodes, workingShows } from './library.ts';
import { activePeople } from './people.ts';
import type { Random } from './random.ts';
import { type ChartRow, type Charts, type Person, periods, type World } from './types.ts';

const episodesInChart = 150;

/** Gives ranked ids a previous position: most have moved a little, and some are new. */
function chart(random: Random, ids: number[]): ChartRow[] {
  const before = ids
    .map((id, index) => ({ id, rank: index + 8 * (random.fraction() - 0.5) }))
    .filter(() => !random.chance(0.08))
    .sort((a, b) => a.rank - b.rank);
  const lastPositions = new Map(before.map(({ id }, index) => [id, index + 1]));
  return ids.map((id) => ({ id, lastPosition: lastPositions.get(id) ?? null }));
}

/** The people's ids, sorted by how often each occurs in `names`, most often first. */
const mostNamed = (people: Person[], names: number[]) => mostFirst(people.map(idOf), tally(names));

export function makeCharts(world: World, random: Random): Charts {
  const showIds = workingShows(world).map(idOf);
  const episodeIds = recentEpisodes(world).map(idOf);
  const forEachPeriod = (ids: () => number[]) =>
    Object.fromEntries(periods.map((period) => [period, chart(random, ids())])) as Charts['shows'];

  const people = activePeople(world);
  const podcasters = people.filter(({ type }) => type === 'podcaster');
  const followed = world.follows.map(({ followeeId }) => followeeId);
  const listeners = world.listens.map(({ personId }) => personId);
  const reviewers = [...world.posts.values()]
    .filter(({ kind }) => kind === 'review')
    .map(({ authorId }) => authorId);
  return {
    shows: forEachPeriod(() => random.shuffle(showIds)),
    episodes: forEachPeriod(() => random.sample(episodeIds, episodesInChart)),
    people: {
      podcaster: chart(random, mostNamed(podcasters, followed)),
      listener: chart(random, mostNamed(people, listeners)),
      reviewer: chart(random, mostNamed(people, reviewers)),
    },
  };
}
