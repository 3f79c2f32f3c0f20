import { type Category, categories, categoryKeys } from './categories.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import {
  directoryTexts,
  episodeNotes,
  episodeTitles,
  headlines,
  journeys,
  kitchenEpisodes,
  showNotes,
} from './texts.ts';
import type { DirectoryShow, Episode, Moment, Show, World } from './types.ts';

const hour = 60 * 60 * 1000;
const day = 24 * hour;
const firstEpisodeId = 1001;
const firstDirectoryId = 700_000_000;

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Every way to put one of the first and one of the others together. */
const pairs = <First, Second>(firsts: readonly First[], seconds: readonly Second[]) =>
  firsts.flatMap((first) => seconds.map((second) => [first, second] as const));

/** The shows that tests and visitors know by name. */
const knownShows = [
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
    titles: (random: Random) =>
      random.sample(pairs(journeys.ways, journeys.ends), 120).map((parts) => parts.join(' ')),
  },
  {
    title: 'Signal Daily',
    artist: 'Harbour Row Newsroom',
    description: '<p>Two stories before breakfast, every single day.</p>',
    category: 'news',
    hostId: null,
    isIndie: false,
    isBroken: false,
    daysBetween: 1,
    minutes: [6, 12],
    titles: (random: Random) => {
      const different = pairs(headlines, headlines).filter(([first, second]) => first !== second);
      return random
        .sample(different, 620)
        .map(([first, second]) => capital(`${first}, and ${second}`));
    },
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
    titles: () => [...kitchenEpisodes],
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
    titles: () => ['The first silence', 'The second silence', 'The last one'],
  },
] as const;

/** How often a show comes out and how long its episodes are. */
type Habits = {
  daysBetween: number;
  minutes: readonly [number, number];
  titles: (random: Random) => string[];
};

function categoryShows(random: Random, category: Category) {
  const { shows, topics } = categories[category];
  return shows.map(([title, artist], index) => ({
    title,
    artist,
    description: `<p>${random
      .pick(showNotes)
      .replace('{topics}', random.sample(topics, 2).join(', '))}</p>`,
    category,
    hostId: null as number | null,
    isIndie: index % 2 === 0,
    isBroken: false,
    daysBetween: random.pick([4, 7, 7, 14]),
    minutes: random.pick([
      [12, 25],
      [25, 50],
      [45, 95],
    ] as const),
    titles: () =>
      random
        .sample(pairs(episodeTitles, topics), random.whole(12, 60))
        .map(([title, topic]) =>
          title.replace('{topic}', topic).replace('{Topic}', capital(topic)),
        ),
  }));
}

const note = (random: Random, show: Show) => {
  const topic = random.pick(categories[show.category].topics);
  return (
    `<p>${random.pick(episodeNotes).replace('{topic}', `<b>${topic}</b>`)}</p>` +
    `<p>Sound &amp; music by <a href="https://sonavera.example/shows/${show.id}">${show.artist.replaceAll('&', '&amp;')}</a>.</p>`
  );
};

/** All shows and their episodes. Podcasters among the people host the first independent ones. */
export function makeCatalogue({ people }: World, random: Random, now: Moment) {
  const shows = new Map<number, Show>();
  const episodes = new Map<number, Episode>();
  const hosts = [...people.values()].filter(
    ({ id, type }) => type === 'podcaster' && id !== known.lena,
  );

  const planned = [
    ...knownShows,
    ...categoryKeys.flatMap((category) => categoryShows(random, category)),
  ];
  for (const [index, { daysBetween, minutes, titles, ...facts }] of planned.entries()) {
    const id = index + 1;
    const isKnown = index < knownShows.length;
    const host = !isKnown && facts.isIndie ? hosts.shift() : undefined;
    const show: Show = {
      id,
      directoryId: firstDirectoryId + id,
      picture: `media/covers/${id}.png`,
      ...facts,
      ...(host && { hostId: host.id, artist: `${host.firstName} ${host.lastName}` }),
    };
    shows.set(id, show);
    addEpisodes(show, { daysBetween, minutes, titles });
  }

  function addEpisodes(show: Show, { daysBetween, minutes, titles }: Habits) {
    const newest = now - random.whole(2, 20) * hour - random.whole(0, daysBetween - 1) * day;
    for (const [age, title] of titles(random).entries()) {
      const id = firstEpisodeId + episodes.size;
      episodes.set(id, {
        id,
        showId: show.id,
        title,
        description: note(random, show),
        seconds: random.whole(minutes[0] * 60, minutes[1] * 60),
        publishedAt: newest - age * daysBetween * day,
      });
    }
  }

  return { shows, episodes };
}

export function makeDirectory(): DirectoryShow[] {
  return directoryTexts.map(([title, artist, category], index) => ({
    directoryId: firstDirectoryId + 100_000 + index,
    title,
    artist,
    category,
    picture: `media/covers/directory-${index + 1}.png`,
  }));
}
