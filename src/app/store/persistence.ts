import { AppState } from 'react-native';
import { showWarning } from '@/core/logging';
import { getState, type RootState, type SliceKey, store } from '@/core/store';
import { pageFocused } from '@/core/store/slots';
import { secrets } from '@/platform/secrets';
import { storage } from '@/platform/storage';
import { listSlot } from '@/state/slots';
import { savedStateRestored } from './rootReducer';
import {
  isUpToDate,
  restoreSlice,
  type SavedKey,
  savedKeys,
  secretSlice,
  signedOutKeys,
} from './savedSlices';
import { parseSlice, stringifySlice } from './stringifySlice';

const folder = 'root';

/** Milliseconds between a change and its save. Further changes in that time share the save. */
const saveDelay = 1000;

/**
 * Saved immediately and first, because the app may be killed the next moment: a sign-in or sign-out,
 * what the user has hidden from others, and finished downloads, whose files nobody else would find.
 */
const urgentKeys: SavedKey[] = [secretSlice, 'unsentProtections', 'downloadedEpisodesDataCache'];

const read = (key: SliceKey) =>
  key === secretSlice ? secrets.read(key) : storage.read(folder, key);

async function write(key: SliceKey, slice: unknown): Promise<void> {
  if (key !== secretSlice) await storage.write(folder, key, await stringifySlice(slice));
  else if (slice) await secrets.write(key, JSON.stringify(slice));
  else await secrets.remove(key);
}

/** Reads the saved slices. An unreadable slice keeps its default and doesn't affect the others. */
async function readSlices(keys: SavedKey[]): Promise<Partial<RootState>> {
  const defaults = getState();
  const slices = await Promise.all(
    keys.map(async (key) => {
      try {
        const text = await read(key);
        return text === null ? [] : [[key, restoreSlice(key, parseSlice(text), defaults)]];
      } catch (failure) {
        showWarning(`${key} could not be restored: ${failure}`);
        return [];
      }
    }),
  );
  return Object.fromEntries(slices.flat());
}

/** Restores the slices. The list that was opened last gets its own copy, as if a page showed it. */
function restoreSlices(slices: Partial<RootState>): void {
  const restored = savedStateRestored(slices);
  const listID = slices.playlists?.itemsPlaylistID;
  if (listID) {
    store.dispatch(pageFocused(listSlot.page(listID)));
    store.dispatch(listSlot.to(listID, restored));
  } else {
    store.dispatch(restored);
  }
}

/** The slices as they were last written to storage. */
let saved: Partial<RootState> = {};

/** The write in progress. Saves are chained on it, so that they never overlap. */
let saving: Promise<void> = Promise.resolve();

async function restore(): Promise<void> {
  // Tokens that can't be read now may be readable at the next launch, so that isn't a sign-out.
  const signIn = await secrets.read(secretSlice).catch(() => 'unreadable');
  const keys = savedKeys(getState());
  const kept = signIn === null ? signedOutKeys : keys;

  restoreSlices(await readSlices(kept));
  saved = getState();
  // An interrupted sign-out may have left the previous user's slices in storage.
  const others = keys.filter((key) => key !== secretSlice && !kept.includes(key));
  saving = removeSlices(others);
}

async function removeSlices(keys: SliceKey[]): Promise<void> {
  const removals = keys.map((key) => storage.remove(folder, key));
  await Promise.allSettled(removals);
}

/** Writes the slices that have changed since they were last written. */
async function save(): Promise<void> {
  for (const key of new Set([...urgentKeys, ...savedKeys(getState())])) {
    // Includes the list that was opened last, so that a restart shows it at once.
    const slice = listSlot.seenOnTop()[key];
    if (isUpToDate(key, slice, saved[key])) continue;
    try {
      await write(key, slice);
      saved = { ...saved, [key]: slice };
    } catch (failure) {
      showWarning(`${key} could not be saved: ${failure}`);
    }
  }
}

const queueSave = () => {
  saving = saving.then(save);
};

function saveOnChange(): void {
  let last = getState();
  let isWaiting = false;

  store.subscribe(() => {
    const now = getState();
    const isUrgent = urgentKeys.some((key) => !isUpToDate(key, now[key], last[key]));
    last = now;

    // Android pauses timers in the background, so the one below wouldn't fire there.
    if (isUrgent || AppState.currentState !== 'active') {
      queueSave();
    } else if (!isWaiting) {
      isWaiting = true;
      setTimeout(() => {
        isWaiting = false;
        queueSave();
      }, saveDelay);
    }
  });
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') queueSave();
  });
}

/** Restores the saved state, then saves every later change. */
export async function startPersistence(): Promise<void> {
  await restore();
  saveOnChange();
}
