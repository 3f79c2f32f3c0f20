/*
 * Answers the GET paths of the leaderboards for shows, episodes and people, and the list of
 * categories. The three charts take the same way: `rank` drops the rows that don't fit the request
 * and numbers the rest anew, `pageOf` cuts a page, and the record helpers turn its rows into
 * answers. Ranking must come before paging, or positions would start again at 1 on later pages.
 */
import { interests } from '../world/categories.ts';
import { canMeet } from '../world/relations.ts';
import { tagsGivenBy } from '../world/suggestions.ts';
import { type ChartRow, periods, type Show } from '../world/types.ts';
import { type Call, flagOf, type Paths, pageOf, refuse, textOf } from './call.ts';
import { listedEpisode } from './records/episodes.ts';
import { listedPerson } from './records/people.ts';
import { listedShow } from './records/shows.ts';
import { pictureAddress } from './records.ts';

/**
 * The part of a chart that holds what can be found, ranked among itself: the third of all shows may be the
 * first of the independent ones.
 */
function rank<Found>(chart: ChartRow[], find: (id: number) => Found | undefined) {
  // A row that `find` rejects disappears here, so it takes no place in the current or the previous
  // ranking.
  const rows = chart.flatMap(({ id, lastPosition }) => {
    const found = find(id);
    return found ? { found, lastPosition } : [];
  });
  // Previous positions are ranked among themselves too. Rows that were at 5, null and 2 give [2,
  // 5], and so the last positions 2, null and 1 beside the current 1, 2 and 3. The comparison
  // function is needed because the default sort compares as text and puts 10 before 9.
  const before = rows
    .flatMap(({ lastPosition }) => lastPosition ?? [])
    .sort((one, other) => one - other);
  return rows.map(({ found, lastPosition }, index) => ({
    found,
    positions: {
      current_position: index + 1,
      last_position: lastPosition === null ? null : before.indexOf(lastPosition) + 1,
    },
  }));
}

/**
 * Returns one of the known periods or refuses, so the result can index the charts.
 */
const periodOf = (call: Call) =>
  periods.find((period) => period === textOf(call, 'period')) ?? refuse('There is no such chart.');

/** Whether a show is of the kind that is asked for. */
const isWanted = (call: Call, { isIndie, category }: Show) =>
  (isIndie || !flagOf(call, 'indie')) && ['', category].includes(textOf(call, 'category'));

export const chartPaths = {
  'v2/leaderboard/podcast-leaderboard': {
    method: 'GET',
    answer(call) {
      const { charts, shows } = call.world;
      const ranked = rank(charts.shows[periodOf(call)], (id) => {
        const show = shows.get(id);
        // Filtering happens inside `find`, so the positions count only shows of the wanted kind.
        return show && isWanted(call, show) ? show : undefined;
      });
      return pageOf(call, ranked).map(({ found, positions }) => ({
        ...listedShow(call, found),
        ...positions,
      }));
    },
  },
  'v2/leaderboard/episode-leaderboard': {
    method: 'GET',
    answer(call) {
      const { charts, shows, episodes } = call.world;
      const ranked = rank(charts.episodes[periodOf(call)], (id) => {
        const episode = episodes.get(id);
        // An unknown episode leads to a lookup of show 0. Whatever that finds, the result below is
        // undefined and the row drops out.
        const show = shows.get(episode?.showId ?? 0);
        return show && isWanted(call, show) ? episode : undefined;
      });
      return pageOf(call, ranked).map(({ found, positions }) => ({
        ...listedEpisode(call, found),
        ...positions,
      }));
    },
  },
  'v2/leaderboard/top-user-leaderboard': {
    method: 'GET',
    answer(call) {
      const { world, me } = call;
      const wanted = textOf(call, 'leaderboard');
      // Compares with the chart's own entries instead of indexing by the text, so inherited names
      // such as `toString` are refused like other unknown ones.
      const [, chart] =
        Object.entries(world.charts.people).find(([name]) => name === wanted) ??
        refuse('There is no such chart.');
      // Whom the caller can't meet takes no place, so the same person can have different positions
      // for different callers.
      const ranked = rank(chart, (id) => {
        const person = world.people.get(id);
        return canMeet(world, me.id, person) ? person : undefined;
      });
      return pageOf(call, ranked).map(({ found, positions }) => ({
        user_data: { ...listedPerson(call, found), user_good_for: tagsGivenBy(world, found.id) },
        ...positions,
      }));
    },
  },
  'v2/leaderboard/categories': {
    method: 'GET',
    answer: (call) =>
      interests.map((tag) => ({
        tag,
        image: pictureAddress(call, `media/categories/${tag}.png`),
      })),
  },
} as const satisfies Paths;
