import { follow } from '../../acts/people.ts';
import { entryOf } from '../../collections.ts';
import { drawnPicture } from '../../media/pictures.ts';
import { showOfEpisode } from '../../world/picks.ts';
import type { World } from '../../world/types.ts';
import { type Call, numberOf, type Paths, refuse, textOf } from '../call.ts';
import { actionHandler } from '../forms.ts';
import { defaultPicture } from '../records.ts';

/** For each type of item that can be shared, the lookup of its image. */
const pictureOf: Record<string, (world: World, id: number) => string | null | undefined> = {
  podcast: ({ shows }, id) => shows.get(id)?.picture,
  episode: (world, id) => showOfEpisode(world, id)?.picture,
  group: ({ groups }, id) => groups.get(id)?.picture,
  playlist: ({ playlists }, id) => playlists.get(id) && `media/playlists/${id}.png`,
  profile: ({ people }, id) => people.get(id) && (people.get(id)?.picture ?? defaultPicture),
};

/** A deep link to the item, and its image: a generated one as JPEG, an upload unchanged. */
async function shareLink(call: Call) {
  const type = textOf(call, 'share_type');
  const id = numberOf(call, 'share_item_id');
  const find = entryOf(pictureOf, type);
  const picture = find?.(call.world, id) ?? refuse('We couldn’t find what you want to share.', 404);
  const path = picture.replace(/^media\//, '');
  const bytes =
    call.world.files.get(path)?.bytes ?? (await drawnPicture(call.world, path, 'jpeg')) ?? [];
  const query = new URLSearchParams({ share_type: type, share_item_id: String(id) });
  return {
    branch_url: `${call.origin}/?${query}`,
    image_base64: Buffer.from(bytes).toString('base64'),
  };
}

export const sharingPaths = {
  'v2/share/generic': { method: 'POST', open: true, answer: shareLink },
  'v2/share/instagram': { method: 'POST', open: true, answer: shareLink },
  /** The caller has opened a link to a profile, and follows that person. */
  'v2/share/deep-link-action': {
    method: 'POST',
    answer: actionHandler((call) => {
      if (textOf(call, 'share_type') !== 'profile') refuse('Only people can be followed.');
      follow(call, numberOf(call, 'share_item_id'));
    }),
  },
} as const satisfies Paths;
