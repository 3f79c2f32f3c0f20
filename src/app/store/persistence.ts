import { AppState } from 'react-native';
import { showWarning } from '@/core/logging';
import { reducerStateEmpty } from '@/core/records';
import { getState, type RootState, store } from '@/core/store';
import { secrets } from '@/platform/secrets';
import { storage } from '@/platform/storage';
import { savedStateRestored } from './rootReducer';
import { savedKeys, secretSlice, signedOutKeys, takeOver } from './savedSlices';
import { sliceText } from './sliceText';

type SliceKey = keyof RootState;

const folder = 'root';

/** Milliseconds between a change and its saving; what changes meanwhile is saved with it. */
const pause = 1000;

const read = (key: SliceKey) =>
  key === secretSlice ? secrets.read(key) : storage.read(folder, key);

async function write(key: SliceKey, slice: unknown): Promise<void> {
  if (key !== secretSlice) await storage.write(folder, key, await sliceText(slice));
  else if (slice) await secrets.write(key, JSON.stringify(slice));
  else await secrets.remove(key);
}

/** The saved slices of these keys; one that can't be read keeps its default, alone. */
async function readSlices(keys: SliceKey[]): Promise<Partial<RootState>> {
  const defaults = getState();
  const slices = await Promise.all(
    keys.map(async (key) => {
      try {
        const text = await read(key);
        return text === null ? [] : [[key, takeOver(key, JSON.parse(text), defaults[key])]];
      } catch (failure) {
        showWarning(`${key} could not be restored: ${failure}`);
        return [];
      }
    }),
  );
  return Object.fromEntries(slices.flat());
}

/** The slices as the storage holds them. */
let saved: Partial<RootState> = {};

/** What is being written; one saving at a time. */
let saving: Promise<void> = Promise.resolve();

async function restore(): Promise<void> {
  const signIn = await readSlices([secretSlice]);
  const isSignedOut = reducerStateEmpty(signIn[secretSlice]);
  const keys = savedKeys(getState()).filter((key) => key !== secretSlice);
  const kept = isSignedOut ? signedOutKeys : keys;

  store.dispatch(savedStateRestored({ ...signIn, ...(await readSlices(kept)) }));
  saved = getState();
  // A sign-out that was cut short may have left slices of the last person behind.
  if (isSignedOut) saving = forget(keys.filter((key) => !kept.includes(key)));
}

async function forget(keys: SliceKey[]): Promise<void> {
  const removals = keys.map((key) => storage.remove(folder, key));
  await Promise.allSettled(removals);
}

/** Writes the slices that have changed since they were last written. */
async function save(): Promise<void> {
  for (const key of savedKeys(getState())) {
    const slice = getState()[key];
    if (slice === saved[key]) continue;
    try {
      await write(key, slice);
      saved = { ...saved, [key]: slice };
    } catch (failure) {
      showWarning(`${key} could not be saved: ${failure}`);
    }
  }
}

const saveInTurn = () => {
  saving = saving.then(save);
  return saving;
};

function saveWhatChanges(): void {
  let isWaiting = false;
  store.subscribe(() => {
    // A sign-in or a sign-out doesn't wait: the app may be killed the next moment.
    if (getState()[secretSlice] !== saved[secretSlice]) {
      saveInTurn();
    } else if (!isWaiting) {
      isWaiting = true;
      setTimeout(() => {
        isWaiting = false;
        saveInTurn();
      }, pause);
    }
  });
  AppState.addEventListener('change', (state) => {
    if (state !== 'active') saveInTurn();
  });
}

/** Restores the saved state, and keeps it saved from then on. */
export async function startPersistence(): Promise<void> {
  await restore();
  saveWhatChanges();
}
