/*
 * Derives what clients see of a playlist from its items: cover collage, running time and counts.
 * `playlistTotals` feeds the nested websocket form, which `playlistRecord` extends with the
 * caller's bookmark, the owner and listening friends. The v2 forms start from `listedPlaylist`
 * instead and share the same cover and duration helpers.
 */
import { isBookmarked } from '../../acts/library.ts';
import type { Item, Playlist } from '../../world/types.ts';
import type { Call, OwnCall } from '../call.ts';
import { dateText, pictureUrl } from '../records.ts';
import { friendListenData, postsAbout } from './listeners.ts';
import { nestedPersonById } from './people.ts';

const picturesInCollage = 4;

/** The first distinct covers of a list's items, for its collage. */
function picturesOf(call: Call, { items }: Playlist): string[] {
  const { shows, episodes } = call.world;
  // An episode stands for its show's cover, and other items are looked up as shows directly. An
  // unknown show or one without a picture yields an empty array, which `flatMap` drops.
  const covers = items.flatMap(({ kind, id }) => {
    const showId = kind === 'episode' ? episodes.get(id)?.showId : id;
    return shows.get(showId ?? 0)?.picture ?? [];
  });
  // Duplicates go before the cut, so covers A, A, B, C, D give A, B, C, D and not just three
  // pictures.
  return [...new Set(covers)]
    .slice(0, picturesInCollage)
    .map((picture) => pictureUrl(call, picture));
}

/**
 * Shows and unknown episodes add 0: episodes of 600 and 900 seconds plus a show make 1500.
 */
const secondsOf = ({ world }: Call, { items }: Playlist) =>
  items.reduce(
    (total, { kind, id }) =>
      total + (kind === 'episode' ? (world.episodes.get(id)?.seconds ?? 0) : 0),
    0,
  );

/** The fields of a list that are derived from its items. */
export const playlistTotals = (call: Call, playlist: Playlist) => ({
  total_time: secondsOf(call, playlist),
  show_count: playlist.items.filter(({ kind }) => kind === 'podcast').length,
  episode_count: playlist.items.filter(({ kind }) => kind === 'episode').length,
  image_array: picturesOf(call, playlist),
});

export const itemIds = (items: Item[]) => items.map(({ kind, id }) => ({ id, type: kind }));

/** A list as it is nested in other websocket records. */
export const nestedPlaylist = (call: Call, playlist: Playlist) => ({
  id: playlist.id,
  title: playlist.title,
  description: playlist.description,
  ...playlistTotals(call, playlist),
});

export function playlistRecord(call: OwnCall, playlist: Playlist) {
  const item = { kind: 'playlist', id: playlist.id } as const;
  return {
    ...nestedPlaylist(call, playlist),
    is_public: playlist.isPublic,
    bookmarked: isBookmarked(call, item),
    user_data: nestedPersonById(call, playlist.ownerId),
    playlist_item_ids: itemIds(playlist.items),
    created_date: dateText(playlist.createdAt),
    friend_listen_data: friendListenData(call, postsAbout(call, item)),
  };
}

/** A user's list as a row of a v2 response. */
export const listedPlaylist = (call: Call, playlist: Playlist) => ({
  playlist_id: playlist.id,
  playlist_title: playlist.title,
  playlist_description: playlist.description,
  images: picturesOf(call, playlist),
});

/** A list as it is embedded in a v2 post. */
export function linkedPlaylist(call: OwnCall, playlist: Playlist) {
  // The first collage cover doubles as the single `image`, which is an empty string if no item has
  // a cover.
  const listed = listedPlaylist(call, playlist);
  return {
    ...listed,
    image: listed.images[0] ?? '',
    created_by: call.world.people.get(playlist.ownerId)?.username ?? '',
    playlist_duration: secondsOf(call, playlist),
    is_bookmarked: isBookmarked(call, { kind: 'playlist', id: playlist.id }),
  };
}
