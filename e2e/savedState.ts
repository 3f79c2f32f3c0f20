import type { Page } from '@playwright/test';

const loginData = {
  accessToken: 'token',
  refreshToken: 'refresh',
  tokenRecievedDate: new Date().toISOString(),
  tokenExpireTime: 2_592_000,
};

/** Lets the page find somebody signed in, as an earlier run would have left it. */
export const leaveSignedIn = (page: Page) =>
  page.addInitScript(
    (saved) => localStorage.setItem('secret:loginData', saved),
    JSON.stringify(loginData),
  );

/**
 * The texts in which the app keeps its slices: puts some in their place, and gives the one asked for.
 * The page must have started once.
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
      for (const [name, text] of Object.entries(texts)) store.put(text, `root/${name}`);
      const found = store.get(`root/${wanted}`);
      await new Promise((resolve) => {
        transaction.oncomplete = resolve;
      });
      database.close();
      return found.result as string | undefined;
    },
    [put, key] as const,
  );
