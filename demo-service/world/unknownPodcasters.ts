import { cycle } from '../collections.ts';
import { addIndieShow } from './catalogue.ts';
import { makeDemoPerson } from './people.ts';
import { makeRandom } from './random.ts';
import { biographies } from './texts.ts';
import { day } from './time.ts';
import { type Moment, periods, type World } from './types.ts';

const firstNames = ['Bix', 'Fritzi', 'Gus', 'Juppe', 'Kiki', 'Wim', 'Yuki'] as const;
const lastNames = ['Buxby', 'Figgis', 'Juggins', 'Muffit', 'Twigg', 'Wizzle'] as const;
const moods = ['Unwise', 'Fuzzy', 'Giddy', 'Smug', 'Wonky', 'Puzzled'] as const;
const things = ['Biscuits', 'Puffins', 'Mittens', 'Yetis', 'Buskers', 'Turnips', 'Kazoos'] as const;

/**
 * Adds 42 unknown podcasters with one comedy show each. They are new entries at the end of the
 * charts, and give the people charts and the comedy category enough rows for further pages.
 */
export function addUnknownPodcasters(world: World, now: Moment): void {
  const random = makeRandom(42);
  for (let index = 0; index < firstNames.length * lastNames.length; index++) {
    const [firstName, lastName] = [cycle(firstNames, index), cycle(lastNames, index)];
    const username = `${firstName}.${lastName}`.toLowerCase();
    const id = world.people.size + 1;
    const host = makeDemoPerson({
      id,
      username,
      firstName,
      lastName,
      type: 'podcaster',
      isIndie: true,
      bio: random.pick(biographies),
      joinedAt: now - random.whole(20, 60) * day,
    });
    world.people.set(id, host);
    const title = `${cycle(moods, index)} ${cycle(things, index)}`;
    const show = addIndieShow(world, host, 'comedy', title, random, now - 90 * day);

    const { people, shows } = world.charts;
    for (const chart of Object.values(people)) chart.push({ id, lastPosition: null });
    for (const period of periods) shows[period].push({ id: show.id, lastPosition: null });
  }
}
