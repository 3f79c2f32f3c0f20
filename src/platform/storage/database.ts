/** The browser's database, for texts and files alike. Each operation happens whole or not at all. */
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

async function run<Result>(
  kind: Kind,
  mode: IDBTransactionMode,
  ask: (store: IDBObjectStore) => IDBRequest<Result>,
): Promise<Result> {
  const database = await open();
  return new Promise((resolve, reject) => {
    const transaction = database.transaction(kind, mode);
    const request = ask(transaction.objectStore(kind));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error ?? request.error);
  });
}

export function readValue<Value>(kind: Kind, key: string): Promise<Value | undefined> {
  return run<Value | undefined>(kind, 'readonly', (store) => store.get(key));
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
