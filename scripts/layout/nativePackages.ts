import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/** The packages with native code that draw or navigate, each with the folder that may import it. */
export const drawingAndNavigation = {
  'expo-image': 'src/ui_kit/images/',
  'react-native': 'src/',
  'react-native-pager-view': 'src/',
  'react-native-safe-area-context': 'src/',
  'react-native-screens': 'src/',
  'react-native-svg': 'src/',
};

/** What the native builds look for in a package when they link it. */
const nativePart = /^(android|apple|ios|expo-module\.config\.json|.*\.podspec)$/;

export function hasNativeCode(name: string): boolean {
  const folder = join(import.meta.dirname, '../../node_modules', name);
  return existsSync(folder) && readdirSync(folder).some((entry) => nativePart.test(entry));
}
