import { makeCatalogue, makeDirectory } from './catalogue.ts';
import { makeCharts } from './charts.ts';
import { makeGroups } from './groups.ts';
import {
  makeBookmarks,
  makeListens,
  makePlaylists,
  makeRecommendations,
  makeSubscriptions,
} from './library.ts';
import { makeNotifications } from './notifications.ts';
import { addBlockedPeople, makeBlocks, makeFollows, makePeople } from './people.ts';
import { makeComments, makeDiscussions, makeLikes, makePosts } from './posts.ts';
import { makeRandom } from './random.ts';
import type { World } from './types.ts';
import { addUnknownPodcasters } from './unknownPodcasters.ts';
import { makeAudience } from './visibility.ts';

const seed = 20;

const emptyWorld = (): World => ({
  people: new Map(),
  shows: new Map(),
  episodes: new Map(),
  groups: new Map(),
  posts: new Map(),
  comments: new Map(),
  discussions: new Map(),
  playlists: new Map(),
  recommendations: new Map(),
  notifications: new Map(),
  follows: [],
  blocks: [],
  subscriptions: [],
  bookmarks: [],
  listens: [],
  likes: [],
  charts: {
    shows: { week: [], month: [], alltime: [] },
    episodes: { week: [], month: [], alltime: [] },
    people: { podcaster: [], listener: [], reviewer: [] },
  },
  directory: [],
  sessions: new Map(),
  grants: new Map(),
  files: new Map(),
  lastId: 1_000_000,
});

/** Seeds the service's in-memory data: always the same, except that times are relative to `now`. */
export function makeWorld(now = Date.now()): World {
  const random = makeRandom(seed);
  const world = emptyWorld();
  world.people = makePeople(random, now);
  Object.assign(world, makeCatalogue(world, random, now));
  world.directory = makeDirectory();
  world.follows = makeFollows(world, random, now);
  world.blocks = makeBlocks(world);
  world.groups = makeGroups(world, random, now);
  world.listens = makeListens(world, random, now);
  world.subscriptions = makeSubscriptions(world, random, now);
  world.playlists = makePlaylists(world, random, now);
  world.bookmarks = makeBookmarks(world, random, now);
  world.recommendations = makeRecommendations(world, random, now);
  world.posts = makePosts(world, random, now);
  const audienceOf = makeAudience(world);
  world.comments = makeComments(world, audienceOf, random, now);
  world.discussions = makeDiscussions(world, random, now);
  world.likes = makeLikes(world, audienceOf, random);
  world.charts = makeCharts(world, random);
  world.notifications = makeNotifications(world, random, now);
  addUnknownPodcasters(world, now);
  addBlockedPeople(world, now);
  return world;
}

/** An id for a new record of any kind. */
export const newId = (world: World) => ++world.lastId;
