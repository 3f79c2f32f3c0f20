/*
 * Creates, edits, fills and deletes playlists, changing the records in `world.playlists` in place.
 * Looking a list up needs only visibility, while every change to an existing one goes through
 * `ownPlaylist`, which checks visibility first and ownership second. Refusals throw, so the checks
 * stand before the first write and a refused call leaves the list as it was.
 */
import { type OwnCall, refuse } from '../answers/call.ts';
import { isSame } from '../world/picks.ts';
import { removePlaylist } from '../world/removal.ts';
import type { Item, Playlist } from '../world/types.ts';
import { canSeePlaylist } from '../world/visibility.ts';
import { newId } from '../world/world.ts';
import { findItem } from './library.ts';

const untitled = 'A list needs a title.';

export function findPlaylist({ world, me }: OwnCall, id: number): Playlist {
  const playlist = world.playlists.get(id);
  return playlist && canSeePlaylist(world, me.id, playlist)
    ? playlist
    : refuse('This list isn’t there any more.');
}

/**
 * A list that the caller can't see is refused as missing, since `findPlaylist` throws before the
 * owner is compared.
 */
function ownPlaylist(call: OwnCall, id: number): Playlist {
  const playlist = findPlaylist(call, id);
  return playlist.ownerId === call.me.id ? playlist : refuse('This list isn’t yours.');
}

export function addPlaylist({ world, me }: OwnCall, title: string, description: string): Playlist {
  if (!title.trim()) refuse(untitled);
  const playlist: Playlist = {
    id: newId(world),
    ownerId: me.id,
    title,
    description,
    isPublic: true,
    isFeatured: false,
    items: [],
    createdAt: Date.now(),
  };
  world.playlists.set(playlist.id, playlist);
  return playlist;
}

export function editPlaylist(
  call: OwnCall,
  id: number,
  changes: Partial<Pick<Playlist, 'title' | 'description' | 'isPublic'>>,
) {
  const playlist = ownPlaylist(call, id);
  // An absent title yields undefined and passes, so the description or visibility can change
  // alone.
  if (changes.title?.trim() === '') refuse(untitled);
  Object.assign(playlist, changes);
}

export function deletePlaylist(call: OwnCall, id: number) {
  removePlaylist(call.world, ownPlaylist(call, id).id);
}

/** Appends the items that the list doesn't have yet. */
export function addToPlaylist(call: OwnCall, id: number, items: Item[]): Playlist {
  const playlist = ownPlaylist(call, id);
  // Looks up all items first, so that a refusal adds none.
  for (const item of items.map((one) => findItem(call, one.kind, one.id))) {
    // The check also sees items pushed in earlier rounds, so an item given twice in one call is
    // added once.
    if (!playlist.items.some((held) => isSame(held, item))) playlist.items.push(item);
  }
  return playlist;
}

export function removeFromPlaylist(call: OwnCall, id: number, items: Item[]): Playlist {
  const playlist = ownPlaylist(call, id);
  // Items aren't looked up here, and those that the list doesn't hold are ignored.
  playlist.items = playlist.items.filter((held) => !items.some((item) => isSame(held, item)));
  return playlist;
}
