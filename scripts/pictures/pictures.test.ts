import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';
import sharp from 'sharp';
import { registeredPictures, unregisteredPictures } from './pictures.ts';
import { naturalSize } from './svg.ts';

const root = new URL('../../', import.meta.url);
const read = (path: string) => readFileSync(new URL(path, root));

test('every picture has a file at three densities, in step with its size', async () => {
  for (const [name, picture] of Object.entries({
    ...registeredPictures,
    ...unregisteredPictures,
  })) {
    const [width, height] = naturalSize(picture);
    for (const [density, suffix] of [
      [1, ''],
      [2, '@2x'],
      [3, '@3x'],
    ] as const) {
      const file = `final-assets/images/${name}${suffix}.png`;
      const pixels = await sharp(read(file)).metadata();
      assert.deepEqual([pixels.width, pixels.height], [width * density, height * density], file);
    }
  }
});

test('the registry lists the registered pictures in their order', () => {
  const source = read('src/ui_kit/images/images.ts').toString();
  const listed = [
    ...source.matchAll(/'final-images\/(.+)\.png': require\('.+\/images\/(.+)\.png'\)/g),
  ];
  const names = Object.keys(registeredPictures);
  assert.equal(names.length, 216);
  assert.deepEqual(
    listed.map(([, name, file]) => [name, file]),
    names.map((name) => [name, name]),
  );
});
