import { Directory, File, Paths } from 'expo-file-system';
import { runSerially } from './runSerially';
import type { Storage } from './types';

/**
 * The files of an atomic write. `name` is the current value, `name.part` an incomplete write, and
 * `name.new` a complete one that is to replace `name`. If the app was killed first, `settle`
 * finishes the replacement.
 */
function filesOf(folder: Directory, name: string) {
  return {
    stored: new File(folder, name),
    part: new File(folder, `${name}.part`),
    complete: new File(folder, `${name}.new`),
  };
}

function folderOf(name: string): Directory {
  return new Directory(Paths.document, 'kept', name);
}

async function settle(folder: Directory, name: string): Promise<File> {
  const { stored, complete } = filesOf(folder, name);
  if (complete.exists) {
    if (stored.exists) stored.delete();
    await complete.move(stored);
  }
  return new File(folder, name);
}

export const storage: Storage = {
  read: (folderName, name) =>
    runSerially(`${folderName}/${name}`, async () => {
      const stored = await settle(folderOf(folderName), name);
      return stored.exists ? stored.text() : null;
    }),

  write: (folderName, name, text) =>
    runSerially(`${folderName}/${name}`, async () => {
      const folder = folderOf(folderName);
      folder.create({ intermediates: true, idempotent: true });
      await settle(folder, name);
      const { part, complete } = filesOf(folder, name);
      if (part.exists) part.delete();
      await part.write(text);
      await part.move(complete);
      await settle(folder, name);
    }),

  remove: (folderName, name) =>
    runSerially(`${folderName}/${name}`, async () => {
      const stored = await settle(folderOf(folderName), name);
      if (stored.exists) stored.delete();
    }),
};
