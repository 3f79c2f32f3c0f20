import { readValue, removeValue, removeValuesUnder, writeValue } from '../storage/database.web';
import { downloadFailure, isDownloadFailure } from './failure';
import type { DownloadOptions, Files } from './types';
import { isWebPage, sniffLength } from './webPage';
import { withStallTimeout } from './withStallTimeout';

/** Object URLs of stored files, by path. Each keeps its file in memory until it is revoked. */
const objectURLs = new Map<string, string>();

function revokeURLs(isGone: (path: string) => boolean): void {
  for (const [path, address] of objectURLs) {
    if (!isGone(path)) continue;
    URL.revokeObjectURL(address);
    objectURLs.delete(path);
  }
}

async function receive(
  address: string,
  options: DownloadOptions,
  bytesArrived: () => void,
): Promise<Blob> {
  const { headers, signal, onProgress } = options;
  const response = await fetch(address, { headers, signal });
  if (!response.ok) throw downloadFailure('http', { status: response.status });

  // For a compressed response, content-length isn't the number of bytes that the reader delivers.
  const isCompressed = response.headers.has('content-encoding');
  const size = isCompressed ? 0 : Number(response.headers.get('content-length'));
  const parts: Uint8Array<ArrayBuffer>[] = [];
  let received = 0;
  const reader = response.body?.getReader();
  for (let step = await reader?.read(); step && !step.done; step = await reader?.read()) {
    bytesArrived();
    parts.push(step.value);
    received += step.value.byteLength;
    if (size > 0) onProgress?.(Math.min(received / size, 1));
  }
  if (size > 0 && received !== size) throw new Error('The file came in incomplete');
  return new Blob(parts, { type: response.headers.get('content-type') ?? '' });
}

/**
 * Treats every write error as lack of space: disk and quota errors have different names in each
 * browser.
 */
async function store(path: string, file: Blob): Promise<void> {
  try {
    await writeValue('files', path, file);
  } catch (cause) {
    throw downloadFailure('space', { cause });
  }
}

async function download(
  address: string,
  path: string,
  options: DownloadOptions = {},
): Promise<void> {
  try {
    const file = await withStallTimeout(
      (signal, bytesArrived) => receive(address, { ...options, signal }, bytesArrived),
      options.signal,
    );
    const firstBytes = new Uint8Array(await file.slice(0, sniffLength).arrayBuffer());
    if (file.type.startsWith('text/html') || isWebPage(firstBytes)) throw downloadFailure('page');
    await options.beforeStoring?.();
    options.signal?.throwIfAborted();
    await store(path, file);
    revokeURLs((stored) => stored === path);
  } catch (failure) {
    if (options.signal?.aborted) throw downloadFailure('cancelled');
    if (isDownloadFailure(failure)) throw failure;
    throw downloadFailure('network', { cause: failure });
  }
}

async function urlOf(path: string): Promise<string | null> {
  const known = objectURLs.get(path);
  if (known) return known;
  const file = await readValue<Blob>('files', path);
  if (!file) return null;
  const address = objectURLs.get(path) ?? URL.createObjectURL(file);
  objectURLs.set(path, address);
  return address;
}

export const files: Files = {
  documentsFolder: '/documents',
  currentPath: (saved) => saved,
  download,
  // Nothing is stored before it is complete.
  removeInterrupted: async () => {},
  remove: async (path) => {
    await removeValue('files', path);
    revokeURLs((stored) => stored === path);
  },
  removeFolder: async (path) => {
    await removeValuesUnder('files', path);
    revokeURLs((stored) => stored.startsWith(`${path}/`));
  },
  urlOf,
  soundURLOf: urlOf,
};
