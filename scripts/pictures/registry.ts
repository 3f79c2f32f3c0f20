const row = (name: string) =>
  `  'final-images/${name}.png': require('../../../final-assets/images/${name}.png'),`;

/** The source code of the image registry, with the names in the given order. */
export const toRegistry = (names: string[]) => `// Written by scripts/pictures/draw.ts.
import type { ImageRequireSource } from 'react-native';

export const images = {
${names.map(row).join('\n')}
} satisfies Record<string, ImageRequireSource>;
`;
