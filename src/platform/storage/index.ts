import { Directory, File, Paths } from 'expo-file-system';
import { inTurn } from './inTurn';
import type { Storage } from './types';

/**
 * The files of an atomic write. `name` is the current value, `name.part` an incomplete write, and
 * `name.new` a complete one that is to replace `name`. If the app was killed first, `settle`
 * finishes the replacement.
 */
function filesOf(folder: Directory, name: string) {
  return {
    kept: new File(folder, name),
    part: new File(folder, `${name}.part`),
    whole: new File(folder, `${name}.new`),
  };
}

function folderOf(name: string): Directory {
  return new Directory(Paths.document, 'kept', name);
}

async function settle(folder: Directory, name: string): Promise<File> {
  const { kept, whole } = filesOf(folder, name);
  if (whole.exists) {
    if (kept.exists) kept.delete();
    await whole.move(kept);
  }
  return new File(folder, name);
}

export const storage: Storage = {
  read: (folderName, name) =>
    inTurn(`${folderName}/${name}`, async () => {
      const kept = await settle(folderOf(folderName), name);
      return kept.exists ? kept.text() : null;
    }),

  write: (folderName, name, text) =>
    inTurn(`${folderName}/${name}`, async () => {
      const folder = folderOf(folderName);
      folder.create({ intermediates: true, idempotent: true });
      await settle(folder, name);
      const { part, whole } = filesOf(folder, name);
      if (part.exists) part.delete();
      await part.write(text);
      await part.move(whole);
      await settle(folder, name);
    }),

  remove: (folderName, name) =>
    inTurn(`${folderName}/${name}`, async () => {
      const kept = await settle(folderOf(folderName), name);
      if (kept.exists) kept.delete();
    }),
};
