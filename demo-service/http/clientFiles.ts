import { readFile } from 'node:fs/promises';
import { basename, extname, resolve, sep } from 'node:path';

const types: Record<string, string> = {
  '.css': 'text/css',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mp3': 'audio/mpeg',
  '.otf': 'font/otf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** A file name with a content hash, such as "index-0f3a…c1.js" or "logo.0f3a…c1.png". */
const hashedName = /[-.][0-9a-f]{16,}\./;

export type ServedFile = { type: string; caching: string; bytes: Uint8Array };

/** Reads a file of the built browser client; undefined if it is missing or outside `folder`. */
export async function readClientFile(
  folder: string,
  path: string,
): Promise<ServedFile | undefined> {
  const root = resolve(folder);
  try {
    const file = resolve(root, `.${decodeURIComponent(path)}`);
    if (!file.startsWith(root + sep)) return undefined;
    return {
      type: types[extname(file)] ?? 'application/octet-stream',
      caching: hashedName.test(basename(file)) ? 'public, max-age=31536000, immutable' : 'no-store',
      bytes: await readFile(file),
    };
  } catch {
    return undefined;
  }
}
