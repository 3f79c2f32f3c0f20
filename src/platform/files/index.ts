import { requireOptionalNativeModule } from 'expo';
import { Directory, type DownloadTask, File, FileMode, Paths } from 'expo-file-system';
import { AppState, Platform } from 'react-native';
import { downloadFailure, isDownloadFailure } from './failure';
import { restartWhenBack } from './restartWhenBack';
import { toSafeURL } from './safeURL';
import { betterExtension } from './soundType';
import type { DownloadFailure, DownloadOptions, Files } from './types';
import { isWebPage, sniffLength } from './webPage';
import { withStallTimeout } from './withStallTimeout';

const documentsFolder = decodeURIComponent(Paths.document.uri)
  .replace(/^file:\/\//, '')
  .replace(/\/$/, '');

/** Our own native module, in modules/backup. It is iOS-only. */
const backup = requireOptionalNativeModule<{ exclude(folder: string): void }>('SonaveraBackup');

const leastFreeSpace = 10_000_000;

/** Begins the names of the files that this run of the app downloads, to tell earlier runs' apart. */
const thisRun = `download-${Date.now()}-`;
let downloadCount = 0;

/** Matches iOS's documents folder, as it was when a path was saved. */
const savedDocuments = /^(file:\/\/)?\/.*\/Application\/[^/]+\/Documents(?=\/)/;

const toFileURL = (path: string) => `file://${path.split('/').map(encodeURIComponent).join('/')}`;

function toFailure(failure: unknown, signal?: AbortSignal): DownloadFailure {
  if (signal?.aborted) return downloadFailure('cancelled');
  if (isDownloadFailure(failure)) return failure;
  const message = String(failure);
  const status = /\b(?:HTTP|status) (\d{3})\b/.exec(message)?.[1];
  if (status) return downloadFailure('http', { status: Number(status), cause: failure });
  const isFull = /ENOSPC|no space/i.test(message) || Paths.availableDiskSpace < leastFreeSpace;
  return downloadFailure(isFull ? 'space' : 'network', { cause: failure });
}

function firstBytesOf(file: File): Uint8Array {
  const handle = file.open(FileMode.ReadOnly);
  try {
    return handle.readBytesSync(sniffLength);
  } finally {
    handle.close();
  }
}

/**
 * When a download has arrived in the background, iOS wakes the app for 25 seconds, in which the next
 * one begins. It suspends the app at once if the download's task has been garbage-collected, so this
 * holds the latest task.
 */
const held: { task?: DownloadTask } = {};

async function download(
  address: string,
  path: string,
  { headers, onProgress, signal, beforeStoring, isSmall }: DownloadOptions = {},
): Promise<void> {
  // In the cache folder, which the system may clear, so a killed app leaves nothing for good.
  const part = new File(Paths.cache, `${thisRun}${++downloadCount}`);
  let size = 0;
  // iOS delays a download that begins in the background, by a minute and then by twice as long each
  // time. In a foreground session it begins at once, but ends when the app is suspended.
  const isUrgent = isSmall && AppState.currentState === 'background';
  const receive = (signal: AbortSignal, bytesArrived: () => void) => {
    const task = File.createDownloadTask(toSafeURL(address), part, {
      headers,
      signal,
      sessionType: isUrgent ? 'foreground' : 'background',
      deferBackgroundSessionCompletion: true,
      onProgress: ({ bytesWritten, totalBytes }) => {
        bytesArrived();
        size ||= Math.max(totalBytes, 0);
        if (size > 0) onProgress?.(Math.min(bytesWritten / size, 1));
      },
    });
    if (!isUrgent) held.task = task;
    return task.downloadAsync();
  };
  try {
    await withStallTimeout(receive, signal);
    if (size > 0 && part.size !== size) throw new Error('The file came in incomplete');
    // The native downloader doesn't expose the content type, so inspect the first bytes.
    if (isWebPage(firstBytesOf(part))) throw downloadFailure('page');
    await beforeStoring?.();
    if (signal?.aborted) throw new Error('Cancelled at the last moment');

    const stored = new File(toFileURL(path));
    const folder = stored.parentDirectory;
    folder.create({ intermediates: true, idempotent: true });
    // Apple allows in a backup only what can't be downloaded again.
    backup?.exclude(folder.uri);
    if (stored.exists) stored.delete();
    await part.move(stored);
  } catch (failure) {
    const reason = toFailure(failure, signal);
    if (part.exists) part.delete();
    throw reason;
  }
}

/** The copies of stored sound files that need another extension. They are made again when needed. */
const allCopies = new Directory(Paths.cache, 'sounds');

const copiesOf = (path: string) =>
  new Directory(allCopies, encodeURIComponent(path.split('/').at(-1) ?? ''));

/**
 * An iPhone judges a sound file by its extension, which comes from the URL and may be wrong. Such a
 * file is played from a copy, which takes up no space of its own on Apple's file system.
 */
function withBetterExtension(path: string, stored: File): File {
  const extension = betterExtension(stored.name, firstBytesOf(stored));
  if (!extension) return stored;
  const folder = copiesOf(path);
  if (folder.exists) folder.delete();
  folder.create({ intermediates: true });
  const copy = new File(folder, `sound.${extension}`);
  stored.copySync(copy);
  return copy;
}

export const files: Files = {
  documentsFolder,
  currentPath: (saved) => saved.replace(savedDocuments, `$1${documentsFolder}`),
  download: restartWhenBack(download),
  removeInterrupted: async () => {
    for (const entry of Paths.cache.list()) {
      const isDownload = entry.name.startsWith('download-');
      if (isDownload && !entry.name.startsWith(thisRun)) entry.delete();
    }
  },
  remove: async (path) => {
    const file = new File(toFileURL(path));
    if (file.exists) file.delete();
    const copies = copiesOf(path);
    if (copies.exists) copies.delete();
  },
  removeFolder: async (path) => {
    for (const folder of [new Directory(toFileURL(path)), allCopies]) {
      if (folder.exists) folder.delete();
    }
  },
  urlOf: async (path) => {
    const file = new File(toFileURL(path));
    return file.exists ? file.uri : null;
  },
  soundURLOf: async (path) => {
    const file = new File(toFileURL(path));
    if (!file.exists) return null;
    return Platform.OS === 'ios' ? withBetterExtension(path, file).uri : file.uri;
  },
};
