import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { drawnPicture } from '../media/pictures.ts';
import type { World } from '../world/types.ts';
import { sendAudio } from './audio.ts';
import { readClientFile, type ServedFile } from './clientFiles.ts';

const picturePrefix = '/sonavera-media/';
const audioPath = /^\/audio\/(\d+)\.wav$/;

/** An uploaded or generated image. Uploads aren't cacheable, since a reset reuses their URLs. */
async function findPicture(world: World, name: string): Promise<ServedFile | undefined> {
  const upload = world.files.get(name);
  if (upload) return { type: upload.type, caching: 'no-store', bytes: upload.bytes };
  const bytes = await drawnPicture(world, name, 'png');
  return bytes && { type: 'image/png', caching: 'public, max-age=3600', bytes };
}

/** A file of the browser client, falling back to index.html for page navigations. */
async function findClientFile(folder: string, path: string, accept = '') {
  const isPage = path === '/' || (accept.includes('text/html') && !extname(path));
  const file = await readClientFile(folder, path);
  return file ?? (isPage ? readClientFile(folder, '/index.html') : undefined);
}

/** Sends the audio, image or client file at `path`. Returns false if there is none. */
export async function sendFile(
  world: World,
  clientFolder: string | undefined,
  path: string,
  request: IncomingMessage,
  response: ServerResponse,
): Promise<boolean> {
  const episode = world.episodes.get(Number(audioPath.exec(path)?.[1]));
  if (episode) {
    await sendAudio(request, response, episode);
    return true;
  }
  const file = path.startsWith(picturePrefix)
    ? await findPicture(world, path.slice(picturePrefix.length))
    : clientFolder && (await findClientFile(clientFolder, path, request.headers.accept));
  if (!file) return false;
  response
    .writeHead(200, {
      'Content-Type': file.type,
      'Content-Length': file.bytes.length,
      'Cache-Control': file.caching,
      'X-Content-Type-Options': 'nosniff',
    })
    .end(file.bytes);
  return true;
}
