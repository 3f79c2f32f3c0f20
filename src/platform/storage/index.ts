import { Directory, File, Paths } from 'expo-file-system';
import { runSerially } from './runSerially';
import type { Storage } from './types';

const root = new Directory(Paths.document, 'kept').uri.replace(/\/*$/, '/');

const urlOf = (folder: string, name: string) => `${root}${folder}/${name}`;

/**
 * Asks without a `File`, whose constructor parses the URL in JavaScript: the start reads dozens of
 * texts, each of which may have an unfinished write.
 */
const exists = (url: string) => Paths.info(url).exists;

/**
 * Finishes an atomic write. `url` is the current value, `url.part` an incomplete write, and
 * `url.new` a complete one that is to replace `url`, which the end of the app may have prevented.
 */
async function settle(url: string): Promise<void> {
  if (!exists(`${url}.new`)) return;
  if (exists(url)) new File(url).delete();
  await new File(`${url}.new`).move(new File(url));
}

export const storage: Storage = {
  read: (folder, name) =>
    runSerially(`${folder}/${name}`, async () => {
      const url = urlOf(folder, name);
      await settle(url);
      return exists(url) ? new File(url).text() : null;
    }),

  write: (folder, name, text) =>
    runSerially(`${folder}/${name}`, async () => {
      const url = urlOf(folder, name);
      new Directory(root, folder).create({ intermediates: true, idempotent: true });
      await settle(url);
      const part = new File(`${url}.part`);
      if (part.exists) part.delete();
      await part.write(text);
      await part.move(new File(`${url}.new`));
      await settle(url);
    }),

  remove: (folder, name) =>
    runSerially(`${folder}/${name}`, async () => {
      const url = urlOf(folder, name);
      await settle(url);
      if (exists(url)) new File(url).delete();
    }),
};
