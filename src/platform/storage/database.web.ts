/** The IndexedDB object stores, for strings and for files. Every operation is atomic. */
const kinds = ['texts', 'files'] as const;
type Kind = (typeof kinds)[number];

let opened: Promise<IDBDatabase> | null = null;

function open(): Promise<IDBDatabase> {
  opened ??= new Promise((resolve, reject) => {
    const request = indexedDB.open('sonavera', 1);
    request.onupgradeneeded = () => {
      for (const kind of kinds) request.result.createObjectStore(kind);
    };
    request.onsuccess = () => {
      request.result.onclose = () => {
        opened = null;
      };
      resolve(request.result);
    };
    request.onerror = () => {
      opened = null;
      reject(request.error);
    };
  });
  return opened;
}

// Opens the database early, so that it is ready when the app reads its saved state.
open().catch(() => {});

async function run<Result>(
  kind: Kind,
  mode: IDBTransactionMode,
  makeRequest: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const database = await open();
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(kind, mode);
    const request = makeRequest(transaction.objectStore(kind));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

const readings = new Map<Kind, Promise<IDBTransaction>>();

/** Concurrent reads share one transaction, because startup reads dozens of values. */
export async function readValue<Value>(kind: Kind, key: string): Promise<Value | undefined> {
  const reading =
    readings.get(kind) ??
    open()
      .finally(() => readings.delete(kind))
      .then((database) => database.transaction(kind, 'readonly'));
  readings.set(kind, reading);

  const request: IDBRequest<Value | undefined> = (await reading).objectStore(kind).get(key);
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

export async function writeValue(kind: Kind, key: string, value: string | Blob): Promise<void> {
  await run(kind, 'readwrite', (store) => store.put(value, key));
}

export async function removeValue(kind: Kind, key: string): Promise<void> {
  await run(kind, 'readwrite', (store) => store.delete(key));
}

export async function removeValuesUnder(kind: Kind, folder: string): Promise<void> {
  const range = IDBKeyRange.bound(`${folder}/`, `${folder}/\uffff`);
  await run(kind, 'readwrite', (store) => store.delete(range));
}
