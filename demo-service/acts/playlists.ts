import { type OwnCall, refuse } from '../answers/call.ts';
import type { Item, Playlist } from '../world/types.ts';
import { newId } from '../world/world.ts';
import { isSame } from './library.ts';

const untitled = 'A list needs a title.';

export function ownPlaylist({ world, me }: OwnCall, id: number): Playlist {
  const playlist = world.playlists.get(id);
  return playlist?.ownerId === me.id ? playlist : refuse('This list isn’t yours.');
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
  if (changes.title?.trim() === '') refuse(untitled);
  Object.assign(playlist, changes);
}

/** Everything that pointed at the list goes with it. */
export function deletePlaylist(call: OwnCall, id: number) {
  const { world } = call;
  ownPlaylist(call, id);
  world.playlists.delete(id);
  const isOnIt = ({ item }: { item: Item | null }) => item?.kind === 'playlist' && item.id === id;
  world.bookmarks = world.bookmarks.filter((bookmark) => !isOnIt(bookmark));
  for (const records of [world.posts, world.recommendations]) {
    for (const record of records.values()) if (isOnIt(record)) records.delete(record.id);
  }
}

/** Adds what the list doesn't have yet, at its end. */
export function addToPlaylist(call: OwnCall, id: number, items: Item[]): Playlist {
  const playlist = ownPlaylist(call, id);
  for (const item of items) {
    if (!playlist.items.some((held) => isSame(held, item))) playlist.items.push(item);
  }
  return playlist;
}

export function removeFromPlaylist(call: OwnCall, id: number, items: Item[]): Playlist {
  const playlist = ownPlaylist(call, id);
  playlist.items = playlist.items.filter((held) => !items.some((item) => isSame(held, item)));
  return playlist;
}
