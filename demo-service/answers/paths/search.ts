/*
 * Answers searches and suggestions for people, episodes, shows and playlists. The builders
 * `people` and `episodes` take a function that picks ids, and add the lookup, the paging and the
 * shaping of records, so a plain list needs only its rule for picking. Entries are written out in
 * full where they are open to callers who haven't signed in, add fields to a record, or return
 * something other than one list of people or episodes.
 */
import { findPeople, searchPeople } from '../../acts/people.ts';
import { idOf, withIds } from '../../collections.ts';
import { activePeople } from '../../world/people.ts';
import { editorsPicks } from '../../world/picks.ts';
import {
  followeeIds,
  followersToFollow,
  friendsOf,
  suggested,
  suggestedWho,
} from '../../world/relations.ts';
import {
  heardByFriends,
  likedShowIds,
  likeMinded,
  recommendedEpisodeIds,
  tagsGivenBy,
} from '../../world/suggestions.ts';
import { type Episode, periods } from '../../world/types.ts';
import { canSeePlaylist } from '../../world/visibility.ts';
import {
  type Call,
  numberOf,
  type OwnCall,
  oneOf,
  type PathEntry,
  type Paths,
  textOf,
} from '../call.ts';
import { pageOf } from '../forms.ts';
import { listedEpisode } from '../records/episodes.ts';
import { listedPerson, publicPerson } from '../records/people.ts';
import { listedPlaylist } from '../records/playlists.ts';
import { listedShow } from '../records/shows.ts';
import { searchEpisodes } from '../search.ts';

/** A GET path that returns a page of the people whom `idsFor` selects. */
const people = (idsFor: (call: OwnCall) => number[]) =>
  ({
    method: 'GET',
    // People are looked up before the page is cut, so the limit and offset apply to those whom
    // `findPeople` returns, not to the raw ids.
    answer: (call) =>
      pageOf(call, findPeople(call, idsFor(call))).map((person) => listedPerson(call, person)),
  }) as const satisfies PathEntry;

/**
 * Reduces the people found to ids, because `people` expects ids and does its own lookup.
 */
const found = (call: OwnCall) => searchPeople(call, textOf(call, 'searchTerm')).map(idOf);

/**
 * Here the page is cut from the ids first, so episodes outside it are neither looked up nor
 * shaped. It takes a plain `Call`, which lets the open paths use it too.
 */
const listEpisodes = (call: Call, ids: number[]) =>
  withIds(call.world.episodes, pageOf(call, ids)).map((episode) => listedEpisode(call, episode));

/** A GET path that returns a page of the episodes that `idsFor` selects. */
const episodes = (idsFor: (call: OwnCall) => number[]) =>
  ({
    method: 'GET',
    answer: (call) => listEpisodes(call, idsFor(call)),
  }) as const satisfies PathEntry;

/**
 * Keeps the order of the weekly chart, whatever period the client has in mind.
 */
const popularEpisodes = ({ world }: Call) => world.charts.episodes.week.map(idOf);

export const searchPaths = {
  'v2/search/users': people(found),
  'v2/search/usernames': people(found),
  'v2/search/verified-profiles': people(({ world, me }) =>
    suggestedWho(world, me, ({ isVerified }) => isVerified),
  ),
  'v2/search/featured-podcasters': people(({ world, me }) =>
    suggested(world, me, world.charts.people.podcaster.map(idOf)),
  ),
  'v2/search/users-good-for': people(({ world, me }) =>
    suggestedWho(world, me, ({ id }) => tagsGivenBy(world, id).length > 0),
  ),
  'v2/search/follow-them-back': people(({ world, me }) => followersToFollow(world, me)),
  'v2/search/friends-of-friends': people(({ world, me }) =>
    friendsOf(world, me, followeeIds(world, me.id)),
  ),
  'v2/search/like-what-you-like': {
    method: 'GET',
    // Each match is looked up by itself so that its score stays beside the right person. If the
    // lookup returns nobody, `flatMap` leaves no gap in the answer.
    answer: (call) =>
      pageOf(call, likeMinded(call.world, call.me)).flatMap(({ id, match }) =>
        findPeople(call, [id]).map((person) => ({
          ...listedPerson(call, person),
          user_match_score: match,
        })),
      ),
  },
  'v2/search/users-in-the-know': {
    method: 'GET',
    open: true,
    answer(call) {
      const { world } = call;
      // There is no paging, so a `limit` has no effect. The last filter runs on the finished
      // records, and removes people without a liked show to display.
      return activePeople(world)
        .filter(({ isVerified }) => isVerified)
        .map((person) => ({
          ...publicPerson(call, person),
          listened_podcasts: withIds(world.shows, likedShowIds(world, person.id)).map((show) =>
            listedShow(call, show),
          ),
        }))
        .filter(({ listened_podcasts }) => listened_podcasts.length > 0);
    },
  },

  'v2/search/friends-most-listened': episodes((call) => {
    // Without a `duration` the list covers a week.
    const period = oneOf(call, 'duration', periods) ?? 'week';
    return heardByFriends(call.world, call.me.id, period);
  }),
  'v2/search/episodes-most-listened': episodes(popularEpisodes),
  'v2/search/recommended-for-user': episodes(({ world, me }) => recommendedEpisodeIds(world, me)),
  'v2/search/recommended-by-sonavera': {
    method: 'GET',
    open: true,
    answer: (call) => listEpisodes(call, editorsPicks(call.world)),
  },
  /** Popular episodes of at most `duration` minutes. */
  'v2/search/episodes-by-duration': {
    method: 'GET',
    open: true,
    answer(call) {
      // Episode lengths are in seconds: a `duration` of 20 gives 1200, so an episode of exactly
      // 1200 seconds is listed and one of 1201 isn't.
      const seconds = 60 * numberOf(call, 'duration');
      const isShort = (id: number) => (call.world.episodes.get(id)?.seconds ?? 0) <= seconds;
      // Filtering comes before paging, so long episodes don't use up places on the page.
      return listEpisodes(call, popularEpisodes(call).filter(isShort));
    },
  },
  'v2/search/search-episodes-title-description': {
    method: 'GET',
    answer(call) {
      // The search receives the episodes newest first. Spreading the values makes a new array, so
      // the sort doesn't touch the map.
      const newest = [...call.world.episodes.values()].sort(
        (a, b) => b.publishedAt - a.publishedAt,
      );
      const { byTitle, byNotes } = searchEpisodes(textOf(call, 'search_term'), newest);
      // The same limit and offset apply to each list separately, so `limit=30` can return up to 60
      // episodes in all.
      const page = (matches: Episode[]) =>
        pageOf(call, matches).map((episode) => listedEpisode(call, episode));
      return { title_matches: page(byTitle), description_matches: page(byNotes) };
    },
  },

  'v2/search/podcasts-by-tag': {
    method: 'GET',
    open: true,
    answer(call) {
      const tag = textOf(call, 'tag');
      // The tag must equal the category exactly; an unknown one gives an empty list.
      const shows = [...call.world.shows.values()].filter(({ category }) => category === tag);
      return pageOf(call, shows).map((show) => listedShow(call, show));
    },
  },
  'v2/search/editorial-lists': {
    method: 'GET',
    answer(call) {
      const { world, me } = call;
      // Being featured isn't enough: the caller must also be allowed to see the playlist. Checking
      // this before paging keeps hidden ones from shortening a page.
      const featured = [...world.playlists.values()].filter(
        (playlist) => playlist.isFeatured && canSeePlaylist(world, me.id, playlist),
      );
      return pageOf(call, featured).map((playlist) => listedPlaylist(call, playlist));
    },
  },
} as const satisfies Paths;
