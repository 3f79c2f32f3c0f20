import { type OwnCall, refuse } from '../answers/call.ts';
import { toggle } from '../collections.ts';
import { addShow, readFeed } from '../world/catalogue.ts';
import { isSame } from '../world/picks.ts';
import type { Bookmark, Episode, Item, Listen, Show, Subscription, World } from '../world/types.ts';
import { canSeePlaylist } from '../world/visibility.ts';
import { notifyOf } from './notifications.ts';

/** Finds a show, episode or list by id. Refuses a list that the caller may not see. */
export function findItem({ world, me }: OwnCall, kind: string, id: number): Item {
  const { shows, episodes, playlists } = world;
  if (kind === 'podcast' && shows.has(id)) return { kind, id };
  if (kind === 'episode' && episodes.has(id)) return { kind, id };
  if (kind === 'playlist') {
    const playlist = playlists.get(id);
    if (playlist && canSeePlaylist(world, me.id, playlist)) return { kind, id };
  }
  return refuse('This isn’t there any more.');
}

/**
 * Finds a show by its id, or else by its id in the podcast directory, importing it if it is new.
 * Clients that know only one of the ids send it as both.
 */
export const findShow = (world: World, id: number, directoryId = id): Show =>
  world.shows.get(id) ?? findInDirectory(world, directoryId);

/** Finds a show by its id in the podcast directory, importing it if it is new. */
export const findInDirectory = (world: World, directoryId: number): Show =>
  addShow(world, directoryId) ?? refuse('There is no such show.');

export const findEpisode = ({ episodes }: World, id: number): Episode =>
  episodes.get(id) ?? refuse('There is no such episode.');

/** Checks a show's RSS feed for a new episode, and notifies the subscribers if there is one. */
export function refreshShow(call: OwnCall, show: Show) {
  const { people, subscriptions } = call.world;
  const news = readFeed(call.world, show);
  if (!news) return;
  for (const { personId, showId } of subscriptions) {
    const subscriber = showId === show.id && people.get(personId);
    if (subscriber) notifyOf(call, subscriber, 'updated_podcast', { showId, episodeId: news.id });
  }
}

const isBookmarkOf = (personId: number, item: Item) => (one: Bookmark) =>
  one.personId === personId && isSame(one.item, item);

export const isBookmarked = ({ world, me }: OwnCall, item: Item) =>
  world.bookmarks.some(isBookmarkOf(me.id, item));

/** Adds or removes a bookmark; toggles it without `isWanted`. Returns the new state. */
export function bookmark({ world, me }: OwnCall, item: Item, isWanted?: boolean) {
  const made = { personId: me.id, item, at: Date.now() };
  return toggle(world.bookmarks, isBookmarkOf(me.id, item), made, isWanted);
}

const isSubscriptionOf = (personId: number, showId: number) => (one: Subscription) =>
  one.personId === personId && one.showId === showId;

export const isSubscribed = ({ world, me }: OwnCall, showId: number) =>
  world.subscriptions.some(isSubscriptionOf(me.id, showId));

/** Subscribes or unsubscribes; toggles without `isWanted`. Returns the new state. */
export function subscribe({ world, me }: OwnCall, showId: number, isWanted?: boolean) {
  const made = { personId: me.id, showId, at: Date.now() };
  return toggle(world.subscriptions, isSubscriptionOf(me.id, showId), made, isWanted);
}

export const listenOf = ({ world, me }: OwnCall, episodeId: number): Listen | undefined =>
  world.listens.find((listen) => listen.personId === me.id && listen.episodeId === episodeId);

/** Stores the caller's playback position, which also undoes `dismissListen`. */
export function listen(call: OwnCall, episodeId: number, seconds: number, isPlayed: boolean) {
  const { world, me } = call;
  const episode = findEpisode(world, episodeId);
  if (!(seconds >= 0)) refuse('How far did you get?');
  const earlier = listenOf(call, episodeId);
  world.listens = world.listens.filter((one) => one !== earlier);
  world.listens.push({
    personId: me.id,
    episodeId,
    // Clients report "played" just before the end, and read it back from the position being the
    // length.
    seconds: isPlayed ? episode.seconds : Math.min(Math.floor(seconds), episode.seconds),
    isPlayed,
    at: Date.now(),
  });
}

/** Removes an episode from the caller's unfinished episodes, but keeps the playback position. */
export function dismissListen(call: OwnCall, episodeId: number) {
  const earlier = listenOf(call, episodeId);
  if (earlier) earlier.isDismissed = true;
}
