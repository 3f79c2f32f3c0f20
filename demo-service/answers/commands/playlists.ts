/*
 * Answers the commands that list, search, create, change and delete playlists. Reading goes
 * through canSeePlaylist or findPlaylist, and changes are left to the functions in acts. The
 * handlers mainly translate: they turn loosely typed request fields into items and partial edits,
 * and playlists into ids, records and totals.
 */
import {
  addPlaylist,
  addToPlaylist,
  deletePlaylist,
  editPlaylist,
  findPlaylist,
  removeFromPlaylist,
} from '../../acts/playlists.ts';
import { idOf, withIds } from '../../collections.ts';
import type { Item, Playlist } from '../../world/types.ts';
import { canSeePlaylist } from '../../world/visibility.ts';
import { type Commands, idsOf, numberOf, type OwnCall, textOf } from '../call.ts';
import { actionHandler, firstIds, recordsForIds } from '../forms.ts';
import { itemIds, playlistRecord, playlistTotals } from '../records/playlists.ts';
import { search } from '../search.ts';

/** A person's lists that the caller can see, newest first. */
const playlistsOf = ({ world, me }: OwnCall, personId: number): Playlist[] =>
  [...world.playlists.values()]
    .filter((playlist) => playlist.ownerId === personId && canSeePlaylist(world, me.id, playlist))
    .sort((a, b) => b.createdAt - a.createdAt || b.id - a.id);

/** The episodes and shows to add or remove. Each field may be an array, a single id or null. */
function sentItems(call: OwnCall): Item[] {
  // A field that isn't a single number is read as a list, and null gives no ids. So an episode_id
  // of 1002 with a podcast_id of null becomes one episode item.
  const idsIn = (name: string) => {
    const id = numberOf(call, name);
    return Number.isNaN(id) ? idsOf(call, name) : [id];
  };
  // Episodes come before shows, whatever order the request had them in. Items sent together are
  // handed over in this order.
  return [
    ...idsIn('episode_id').map((id): Item => ({ kind: 'episode', id })),
    ...idsIn('podcast_id').map((id): Item => ({ kind: 'podcast', id })),
  ];
}

/** A change to spread if the field is a string. Null means "leave unchanged". */
const changedText = (call: OwnCall, name: string) =>
  typeof call.fields[name] === 'string' && { [name]: textOf(call, name) };

export const playlistCommands = {
  get_playlists_for_ids: recordsForIds(
    'playlists',
    ({ world, me }, ids) =>
      withIds(world.playlists, ids).filter((one) => canSeePlaylist(world, me.id, one)),
    playlistRecord,
  ),
  // For another person's id, the list holds just the playlists of theirs that the caller may see.
  get_playlist_ids: (call) =>
    firstIds(call, 'playlist_ids', playlistsOf(call, numberOf(call, 'user_id')).map(idOf)),
  get_episode_and_show_ids_for_playlist: (call) => ({
    playlist_item_ids: itemIds(findPlaylist(call, numberOf(call, 'playlist_id')).items),
  }),
  search_playlist_by_title(call) {
    // The search covers the caller's own lists only, not public lists of others.
    const own = playlistsOf(call, call.me.id);
    const term = textOf(call, 'search_term');
    // A blank term counts as no search and gives all own lists, newest first.
    const found = term.trim() === '' ? own : search(term, own, ({ title }) => [title]);
    return firstIds(call, 'playlist_ids', found.map(idOf));
  },

  add_playlist(call) {
    const { id } = addPlaylist(call, textOf(call, 'title'), textOf(call, 'description'));
    return { success: true, playList_id: id };
  },
  update_playlist: actionHandler((call) => {
    // Tested by type and not by truth, because false is a real value here: it makes the list
    // private. Missing or null leaves the setting alone.
    const isPublic = call.fields.is_public;
    // Fields that weren't sent must be absent from this object, not undefined. An empty string
    // does count as a change, so it can clear a description.
    editPlaylist(call, numberOf(call, 'playlist_id'), {
      ...changedText(call, 'title'),
      ...changedText(call, 'description'),
      ...(typeof isPublic === 'boolean' && { isPublic }),
    });
  }),
  delete_playlist: actionHandler((call) => deletePlaylist(call, numberOf(call, 'playlist_id'))),
  add_playlist_item_to_playlist(call) {
    // The totals are taken from the playlist as returned after the change, so the client can
    // update its counts without asking for the record again.
    const playlist = addToPlaylist(call, numberOf(call, 'playlist_id'), sentItems(call));
    return { success: true, dynamic_data: playlistTotals(call, playlist) };
  },
  delete_playlist_item_from_playlist(call) {
    // Reads the fields just as adding does, so one command can remove several episodes and shows.
    const playlist = removeFromPlaylist(call, numberOf(call, 'playlist_id'), sentItems(call));
    return { success: true, dynamic_data: playlistTotals(call, playlist) };
  },
} as const satisfies Commands;
