import { entryOf } from '../collections.ts';
import type { StoredFile, World } from '../world/types.ts';
import { newId } from '../world/world.ts';
import { refuse } from './call.ts';

/**
 * Only image types that can't carry a script, since uploads are served from the client's origin.
 */
const extensions: Record<string, string> = {
  'image/png': 'png',
  'image/jpeg': 'jpg',
  'image/gif': 'gif',
  'image/webp': 'webp',
  'image/heic': 'heic',
};

/**
 * Stores an uploaded image in `folder`. Returns its id and the path that records refer to it by.
 */
export async function storePicture(
  world: World,
  folder: string,
  file: File,
): Promise<Pick<StoredFile, 'id'> & { path: string }> {
  const extension = entryOf(extensions, file.type);
  if (!extension) refuse('Please choose a picture.');
  if (!/^\w+$/.test(folder)) refuse('This isn’t a name for a folder.');

  const id = newId(world);
  const name = `${folder}/${id}.${extension}`;
  world.files.set(name, { id, type: file.type, bytes: await file.bytes() });
  return { id, path: `media/${name}` };
}
