import { type Category, categories, categoryKeys } from './categories.ts';
import { fullName, known } from './people.ts';
import { makeRandom, type Random } from './random.ts';
import type { Draft, Plan } from './showPlans.ts';
import { escaped, knownShows, newsEpisodes, planShow } from './showPlans.ts';
import { directoryTexts } from './texts.ts';
import { day, hour } from './time.ts';
import type { DirectoryShow, Episode, Moment, Person, Show, World } from './types.ts';

const firstEpisodeId = 1001;
const firstDirectoryId = 700_000_000;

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

/** All shows and their episodes. The podcasters among the people host the first indie shows. */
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
      const hosted = host && { hostId: host.id, artist: fullName(host) };
      addToCatalogue(catalogue, { ...plan, isIndie, ...hosted }, random, now);
    }
  }
  return catalogue;
}

/** Adds a two-episode indie show with the given host. */
export function addIndieShow(
  world: World,
  host: Person,
  category: Category,
  title: string,
  random: Random,
  now: Moment,
): Show {
  const plan = planShow(random, category, title, fullName(host));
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

/** The show with this directory id, which is moved into the catalogue if it isn't there yet. */
export function addShow(world: World, directoryId: number): Show | undefined {
  const found = world.directory.find((show) => show.directoryId === directoryId);
  if (!found) return [...world.shows.values()].find((show) => show.directoryId === directoryId);
  world.directory = world.directory.filter((show) => show !== found);
  const { category, title, artist, ...listing } = found;
  const random = makeRandom(directoryId);
  const plan = planShow(random, category, title, artist);
  return addToCatalogue(world, { ...plan, listing }, random, Date.now());
}

/** Simulates re-reading a show's RSS feed: adds and returns its new episode, if it has one. */
export function readFeed(world: World, show: Show): Episode | undefined {
  if (!show.hasNews) return undefined;
  show.hasNews = false;
  const titles = new Set([...world.episodes.values()].map(({ title }) => title));
  const written = newsEpisodes(makeRandom(show.id), Number.POSITIVE_INFINITY);
  const news = written.find(({ title }) => !titles.has(title));
  return news && addEpisode(world, show, news, { seconds: 8 * 60, publishedAt: Date.now() });
}
