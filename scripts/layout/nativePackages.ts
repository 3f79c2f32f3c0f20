import { existsSync, readdirSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The native UI and navigation packages allowed outside src/platform, and where each is allowed.
 */
export const drawingAndNavigation = {
  'expo-image': 'src/ui_kit/images/',
  'react-native': 'src/',
  'react-native-pager-view': 'src/',
  'react-native-safe-area-context': 'src/',
  'react-native-screens': 'src/',
  'react-native-svg': 'src/',
};

/** The entries by which autolinking recognises a package with native code. */
const nativePart = /^(android|apple|ios|expo-module\.config\.json|.*\.podspec)$/;

export function hasNativeCode(name: string): boolean {
  const folder = join(import.meta.dirname, '../../node_modules', name);
  return existsSync(folder) && readdirSync(folder).some((entry) => nativePart.test(entry));
}
