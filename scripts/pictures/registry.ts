const row = (name: string) =>
  `  'final-images/${name}.png': require('../../../final-assets/images/${name}.png'),`;

/** The source of the table of the app's pictures, with their names in the given order. */
export const toRegistry = (names: string[]) => `// Written by scripts/pictures/draw.ts.
import type { ImageRequireSource } from 'react-native';

export const images = {
${names.map(row).join('\n')}
} satisfies Record<string, ImageRequireSource>;
`;
