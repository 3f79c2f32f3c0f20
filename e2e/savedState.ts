import type { Page } from '@playwright/test';

/** Stores a sign-in before the app starts, as an earlier run would have left it. */
export async function storeSignIn(page: Page, address: string, username = 'dana') {
  const response = await fetch(`${address}/o/token/`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({
      username: `${username}@sonavera.example`,
      password: 'sonavera-demo',
    }),
  });
  const { access_token, refresh_token, expires_in } = (await response.json()) as {
    access_token: string;
    refresh_token: string;
    expires_in: number;
  };
  const loginData = {
    accessToken: access_token,
    refreshToken: refresh_token,
    tokenRecievedDate: new Date().toISOString(),
    tokenExpireTime: expires_in,
  };
  await page.addInitScript(
    (saved) => localStorage.setItem('secret:loginData', saved),
    JSON.stringify(loginData),
  );
}

/**
 * Overwrites the persisted slices in `put`, and returns the persisted string of the slice `key`.
 * The app must have started once, to create the database.
 */
export const savedSlices = (page: Page, put: Record<string, string>, key = '') =>
  page.evaluate(
    async ([texts, wanted]) => {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const request = indexedDB.open('sonavera');
        request.onsuccess = () => resolve(request.result);
      });
      const transaction = database.transaction('texts', 'readwrite');
      const store = transaction.objectStore('texts');
      for (const [name, text] of Object.entries(texts)) {
        // Like the app, stores a large string as a blob.
        store.put(text.length < 1_000_000 ? text : new Blob([text]), `root/${name}`);
      }
      const found = store.get(`root/${wanted}`);
      await new Promise((resolve) => {
        transaction.oncomplete = resolve;
      });
      database.close();
      const kept: string | Blob | undefined = found.result;
      return kept instanceof Blob ? kept.text() : kept;
    },
    [put, key] as const,
  );

/** Everything in IndexedDB's `texts` store and in localStorage, joined into one string. */
export const allStoredText = (page: Page) =>
  page.evaluate(async () => {
    const resultOf = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const database = await resultOf(indexedDB.open('sonavera'));
    const texts = await resultOf(database.transaction('texts').objectStore('texts').getAll());
    database.close();
    return [...texts, ...Object.values(localStorage)].join();
  });
