/*
 * Builds plans for shows: the fixed fields, plus a function that drafts the episodes when it is
 * called. A draft pairs a title with a randomly picked note whose placeholder is filled in. Both
 * the known shows and the random ones from `planShow` have this shape, so a caller can treat them
 * alike. Results depend on the generator's state, so the order of the calls and draws decides what
 * a seed produces.
 */
import type { Category } from './categories.ts';
import { categories } from './categories.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import {
  episodeNotes,
  episodeTitles,
  headlines,
  journeyNotes,
  journeys,
  kitchenEpisodes,
  newsNotes,
  showNotes,
  silentNotes,
} from './texts.ts';
import type { Show } from './types.ts';

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** The Cartesian product of two arrays. */
const pairs = <First, Second>(firsts: readonly First[], seconds: readonly Second[]) =>
  firsts.flatMap((first) => seconds.map((second) => [first, second] as const));

export const escaped = (text: string) => text.replaceAll('&', '&amp;');

/** An episode's title and show notes. */
export type Draft = { title: string; note: string };

/**
 * `topic` is what the note shows in bold, and falls back to the title. It is escaped because the
 * note is HTML, while the title stays plain text. Just the first "{topic}" is replaced.
 */
const draft = (random: Random, title: string, notes: readonly string[], topic = title): Draft => ({
  title,
  note: random.pick(notes).replace('{topic}', `<b>${escaped(topic)}</b>`),
});

/** Drafts `count` episodes of "Signal Daily", at most 650: one per pair of headlines. */
export function newsEpisodes(random: Random, count: number): Draft[] {
  // The order within a pair counts: 26 headlines give 676 pairs, less the 26 that repeat a
  // headline, which leaves 650.
  const different = pairs(headlines, headlines).filter(([first, second]) => first !== second);
  return random
    .sample(different, count)
    .map(([first, second]) => draft(random, capital(`${first}, and ${second}`), newsNotes));
}

type Listing = Pick<Show, 'directoryId' | 'picture'>;
/** A template for a show: its fields without an id, its release interval and its episode length. */
export type Plan = Omit<Show, 'id' | keyof Listing> & {
  /**
   * Optional here although `Show` requires both fields, so a plan can do without them.
   */
  listing?: Listing;
  daysBetween: number;
  minutes: readonly [number, number];
  episodes: (random: Random) => Draft[];
};

/** The shows that the tests and the README refer to by name. */
export const knownShows: Plan[] = [
  {
    title: 'The Long Way Home',
    artist: 'Lena Voss',
    description:
      '<p>Every journey has a second story. <b>Lena Voss</b> takes the slow road and asks who else is on it.</p><p>New episodes on Thursdays. Write to us at <a href="mailto:hello@thelongwayhome.example">hello@thelongwayhome.example</a>.</p>',
    category: 'society',
    hostId: known.lena,
    isIndie: true,
    isBroken: false,
    daysBetween: 7,
    minutes: [28, 62],
    // 11 ways and 11 ends make 121 titles, so 120 episodes leave one out and none repeats.
    episodes: (random) =>
      random
        .sample(pairs(journeys.ways, journeys.ends), 120)
        .map((parts) => draft(random, parts.join(' '), journeyNotes)),
  },
  {
    title: 'Signal Daily',
    artist: 'Harbour Row Newsroom',
    description: '<p>Two stories before breakfast, every single day.</p>',
    category: 'news',
    hostId: null,
    isIndie: false,
    isBroken: false,
    hasNews: true,
    daysBetween: 1,
    minutes: [6, 12],
    // Has to stay within the 650 possible pairs, or `sample` returns fewer episodes than asked
    // for.
    episodes: (random) => newsEpisodes(random, 620),
  },
  {
    title: 'Deep Kitchen',
    artist: 'Ottoline Marsh',
    description: '<p>Eight short lessons from a very small restaurant.</p>',
    category: 'hobbies',
    hostId: null,
    isIndie: true,
    isBroken: false,
    daysBetween: 14,
    minutes: [2, 5],
    // Keeps the written order and draws nothing from the generator.
    episodes: () => kitchenEpisodes.map(([title, note]) => ({ title, note })),
  },
  {
    title: 'Gone Quiet',
    artist: 'Nobody in Particular',
    description: '<p>This show has stopped.</p>',
    category: 'other',
    hostId: null,
    isIndie: false,
    isBroken: true,
    daysBetween: 30,
    minutes: [10, 20],
    episodes: (random) =>
      ['The first silence', 'The second silence', 'The last one'].map((title) =>
        draft(random, title, silentNotes),
      ),
  },
];

/**
 * The draws happen in the order of the fields: note, topics, interval, length. Reordering them
 * changes the show that a seed gives.
 */
export function planShow(random: Random, category: Category, title: string, artist: string): Plan {
  const { topics } = categories[category];
  return {
    title,
    artist,
    description: `<p>${random
      .pick(showNotes)
      .replace('{topics}', random.sample(topics, 2).join(' and '))}</p>`,
    category,
    hostId: null,
    isIndie: false,
    isBroken: false,
    daysBetween: random.pick([4, 7, 7, 14]),
    minutes: random.pick([
      [12, 25],
      [25, 50],
      [45, 95],
    ]),
    // Draws from the generator given to `planShow`, so a second call continues the sequence and
    // drafts other episodes. With 12 title forms, four topics allow at most 48 episodes, even if
    // 60 are drawn.
    episodes: () =>
      random.sample(pairs(episodeTitles, topics), random.whole(12, 60)).map(([form, topic]) => {
        // Placeholders are case-sensitive: with the topic "moss", "{Topic}: a second look" becomes
        // "Moss: a second look", and "In praise of {topic}" keeps the lower case.
        const title = form.replace('{topic}', topic).replace('{Topic}', capital(topic));
        return draft(random, title, episodeNotes, topic);
      }),
  };
}
