import { type Category, categories, categoryKeys } from './categories.ts';
import { known } from './people.ts';
import { makeRandom, type Random } from './random.ts';
import {
  directoryTexts,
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
import { day } from './time.ts';
import type { DirectoryShow, Episode, Moment, Person, Show, World } from './types.ts';

const hour = day / 24;
const firstEpisodeId = 1001;
const firstDirectoryId = 700_000_000;

const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** Every way to put one of the first and one of the others together. */
const pairs = <First, Second>(firsts: readonly First[], seconds: readonly Second[]) =>
  firsts.flatMap((first) => seconds.map((second) => [first, second] as const));

const escaped = (text: string) => text.replaceAll('&', '&amp;');

/** An episode's title, and what its notes say. */
type Draft = { title: string; note: string };

const draft = (random: Random, title: string, notes: readonly string[], topic = title): Draft => ({
  title,
  note: random.pick(notes).replace('{topic}', `<b>${escaped(topic)}</b>`),
});

/** So many episodes of "Signal Daily". There are 650 pairs of its headlines. */
function newsEpisodes(random: Random, count: number): Draft[] {
  const different = pairs(headlines, headlines).filter(([first, second]) => first !== second);
  return random
    .sample(different, count)
    .map(([first, second]) => draft(random, capital(`${first}, and ${second}`), newsNotes));
}

type Listing = Pick<Show, 'directoryId' | 'picture'>;
/** A show before it has its number, how often it comes out, and how long its episodes are. */
type Plan = Omit<Show, 'id' | keyof Listing> & {
  listing?: Listing;
  daysBetween: number;
  minutes: readonly [number, number];
  episodes: (random: Random) => Draft[];
};

/** The shows that tests and visitors know by name. */
const knownShows: Plan[] = [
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

function planShow(random: Random, category: Category, title: string, artist: string): Plan {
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
    episodes: () =>
      random.sample(pairs(episodeTitles, topics), random.whole(12, 60)).map(([form, topic]) => {
        const title = form.replace('{topic}', topic).replace('{Topic}', capital(topic));
        return draft(random, title, episodeNotes, topic);
      }),
  };
}

type Catalogue = Pick<World, 'shows' | 'episodes'>;

function addEpisode(
  { episodes }: Catalogue,
  { id: showId, artist }: Show,
  { title, note }: Draft,
  facts: Pick<Episode, 'seconds' | 'publishedAt'>,
): Episode {
  const credit = `<p>Sound &amp; music by <a href="https://sonavera.example/shows/${showId}">${escaped(artist)}</a>.</p>`;
  const id = firstEpisodeId + episodes.size;
  const episode = { id, showId, title, description: `<p>${note}</p>${credit}`, ...facts };
  episodes.set(id, episode);
  return episode;
}

function addToCatalogue(
  catalogue: Catalogue,
  { listing, daysBetween, minutes, episodes: write, ...facts }: Plan,
  random: Random,
  now: Moment,
): Show {
  const { shows } = catalogue;
  const id = shows.size + 1;
  const show: Show = {
    id,
    directoryId: firstDirectoryId + id,
    picture: `media/covers/${id}.png`,
    ...facts,
    ...listing,
  };
  shows.set(id, show);

  const newest = now - random.whole(2, 20) * hour - random.whole(0, daysBetween - 1) * day;
  for (const [age, written] of write(random).entries()) {
    addEpisode(catalogue, show, written, {
      seconds: random.whole(minutes[0] * 60, minutes[1] * 60),
      publishedAt: newest - age * daysBetween * day,
    });
  }
  return show;
}

/** All shows and their episodes. Podcasters among the people host the first independent ones. */
export function makeCatalogue({ people }: World, random: Random, now: Moment): Catalogue {
  const catalogue: Catalogue = { shows: new Map(), episodes: new Map() };
  const hosts = [...people.values()].filter(
    ({ id, type }) => type === 'podcaster' && id !== known.lena,
  );
  for (const plan of knownShows) addToCatalogue(catalogue, plan, random, now);
  for (const category of categoryKeys) {
    for (const [index, [title, artist]] of categories[category].shows.entries()) {
      const plan = planShow(random, category, title, artist);
      const isIndie = index % 2 === 0;
      const host = isIndie ? hosts.shift() : undefined;
      const hosted = host && { hostId: host.id, artist: `${host.firstName} ${host.lastName}` };
      addToCatalogue(catalogue, { ...plan, isIndie, ...hosted }, random, now);
    }
  }
  return catalogue;
}

/** A show of two episodes, made by its host alone. */
export function addIndieShow(
  world: World,
  host: Person,
  category: Category,
  title: string,
  random: Random,
  now: Moment,
): Show {
  const plan = planShow(random, category, title, `${host.firstName} ${host.lastName}`);
  const episodes = () => plan.episodes(random).slice(0, 2);
  return addToCatalogue(world, { ...plan, episodes, hostId: host.id, isIndie: true }, random, now);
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

/** The show with a number in the public directory, which joins the catalogue if it is new there. */
export function addShow(world: World, directoryId: number): Show | undefined {
  const found = world.directory.find((show) => show.directoryId === directoryId);
  if (!found) return [...world.shows.values()].find((show) => show.directoryId === directoryId);
  world.directory = world.directory.filter((show) => show !== found);
  const { category, title, artist, ...listing } = found;
  const random = makeRandom(directoryId);
  const plan = planShow(random, category, title, artist);
  return addToCatalogue(world, { ...plan, listing }, random, Date.now());
}

/** Reads a show's feed again, and takes in the episode that has come out since, if there is one. */
export function readFeed(world: World, show: Show): Episode | undefined {
  if (!show.hasNews) return undefined;
  show.hasNews = false;
  const titles = new Set([...world.episodes.values()].map(({ title }) => title));
  const written = newsEpisodes(makeRandom(show.id), Number.POSITIVE_INFINITY);
  const news = written.find(({ title }) => !titles.has(title));
  return news && addEpisode(world, show, news, { seconds: 8 * 60, publishedAt: Date.now() });
}
