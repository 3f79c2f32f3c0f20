/*
 * Serves the leaderboards of shows, episodes and people, and the list of categories. The world
 * holds each chart as rows of ids with their last positions. A handler chooses the chart and
 * supplies a `find` that returns undefined for rows to leave out; `chartPage` then ranks the
 * remaining rows, cuts the page and writes the records. Ranking comes before paging, so a page
 * with offset 20 begins at position 21.
 */
import { findPeople } from '../../acts/people.ts';
import { entryOf } from '../../collections.ts';
import { interests } from '../../world/categories.ts';
import { showOfEpisode } from '../../world/picks.ts';
import { tagsGivenBy } from '../../world/suggestions.ts';
import { type ChartRow, periods, type Show } from '../../world/types.ts';
import { booleanOf, type Call, oneOf, type Paths, refuse, textOf } from '../call.ts';
import { pageOf } from '../forms.ts';
import { listedEpisode } from '../records/episodes.ts';
import { listedPerson } from '../records/people.ts';
import { listedShow } from '../records/shows.ts';
import { pictureUrl } from '../records.ts';

/**
 * Filters a chart to the rows that `find` resolves, and re-ranks them: the third of all shows may
 * be the first of the indie ones.
 */
function rank<Found>(chart: ChartRow[], find: (id: number) => Found | undefined) {
  // Keeps the chart's order, which alone decides the current positions, so the rows have to arrive
  // sorted. Returning an empty array drops a row.
  const rows = chart.flatMap(({ id, lastPosition }) => {
    const found = find(id);
    return found ? { found, lastPosition } : [];
  });
  // The old positions of the remaining rows in ascending order. Rows that are new to the chart
  // have null and are left out here.
  const before = rows
    .flatMap(({ lastPosition }) => lastPosition ?? [])
    .sort((one, other) => one - other);
  // Three rows with last positions 7, null and 3 give `before` as [3, 7]. They get the current
  // positions 1, 2 and 3 and the last positions 2, null and 1. So both numbers count within the
  // filtered chart, and a client can compare them. Equal old positions would share a rank, as
  // `indexOf` finds the first.
  return rows.map(({ found, lastPosition }, index) => ({
    found,
    positions: {
      current_position: index + 1,
      last_position: lastPosition === null ? null : before.indexOf(lastPosition) + 1,
    },
  }));
}

const periodOf = (call: Call) =>
  oneOf(call, 'period', periods) ?? refuse('There is no such chart.');

/** A page of a chart, each row with its current and previous position. */
const chartPage = <Found>(
  call: Call,
  chart: ChartRow[],
  find: (id: number) => Found | undefined,
  write: (found: Found) => object,
) =>
  pageOf(call, rank(chart, find)).map(({ found, positions }) => ({
    ...write(found),
    ...positions,
  }));

/** Whether a show passes the request's `indie` and `category` filters. */
const isWanted = (call: Call, show: Show | undefined) =>
  show !== undefined &&
  (show.isIndie || !booleanOf(call, 'indie')) &&
  ['', show.category].includes(textOf(call, 'category'));

export const chartPaths = {
  'v2/leaderboard/podcast-leaderboard': {
    method: 'GET',
    answer(call) {
      const { charts, shows } = call.world;
      // Unknown ids and shows that the filters exclude both become undefined. With no `category`
      // and no `indie`, every known show passes.
      const find = (id: number) => (isWanted(call, shows.get(id)) ? shows.get(id) : undefined);
      return chartPage(call, charts.shows[periodOf(call)], find, (show) => listedShow(call, show));
    },
  },
  'v2/leaderboard/episode-leaderboard': {
    method: 'GET',
    answer(call) {
      const { world } = call;
      const chart = world.charts.episodes[periodOf(call)];
      // An episode has no filter fields of its own, so its show decides. An episode without a
      // known show is left out.
      const find = (id: number) =>
        isWanted(call, showOfEpisode(world, id)) ? world.episodes.get(id) : undefined;
      return chartPage(call, chart, find, (episode) => listedEpisode(call, episode));
    },
  },
  'v2/leaderboard/top-user-leaderboard': {
    method: 'GET',
    answer(call) {
      const { world } = call;
      // `leaderboard` is the client's text, so an unknown name is refused before any ranking.
      const chart =
        entryOf(world.charts.people, textOf(call, 'leaderboard')) ??
        refuse('There is no such chart.');
      // Asks for a list of one, so that a person whom `findPeople` leaves out becomes undefined
      // and the ranks close up.
      const find = (id: number) => findPeople(call, [id]).at(0);
      return chartPage(call, chart, find, (person) => ({
        user_data: { ...listedPerson(call, person), user_good_for: tagsGivenBy(world, person.id) },
      }));
    },
  },
  'v2/leaderboard/categories': {
    method: 'GET',
    // The image's address follows from the tag, so a new interest needs a picture file of the same
    // name.
    answer: (call) =>
      interests.map((tag) => ({
        tag,
        image: pictureUrl(call, `media/categories/${tag}.png`),
      })),
  },
} as const satisfies Paths;
