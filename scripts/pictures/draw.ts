/** Generates all of the app's images, and the source of its image registry. */
import { mkdir, writeFile } from 'node:fs/promises';
import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import {
  type Picture,
  registeredPictures,
  systemPictures,
  unregisteredPictures,
} from './pictures.ts';
import { toPng } from './png.ts';
import { toRegistry } from './registry.ts';
import { toSvg } from './svg.ts';

const root = new URL('../../', import.meta.url);

async function save(path: string, contents: Buffer | string) {
  const file = fileURLToPath(new URL(path, root));
  await mkdir(dirname(file), { recursive: true });
  await writeFile(file, contents);
}

const suffixes = { 1: '', 2: '@2x', 3: '@3x' };

async function drawAtEveryDensity(name: string, picture: Picture) {
  const svg = toSvg(picture);
  for (const [density, suffix] of Object.entries(suffixes)) {
    await save(`final-assets/images/${name}${suffix}.png`, await toPng(svg, Number(density)));
  }
}

for (const [name, picture] of Object.entries({ ...registeredPictures, ...unregisteredPictures })) {
  await drawAtEveryDensity(name, picture);
}
for (const [name, picture] of Object.entries(systemPictures)) {
  await save(`final-assets/app/${name}.png`, await toPng(toSvg(picture)));
}
await save('src/ui_kit/images/images.ts', toRegistry(Object.keys(registeredPictures)));
