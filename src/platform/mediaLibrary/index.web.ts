import type { MediaLibrary } from './types';
import { unguarded } from './unguarded';

const madeUpLibrary = `${process.env.EXPO_PUBLIC_API_LINK ?? '/'}media-library`;

/** A browser has no media library, so the demo service provides a sample one. */
export const mediaLibrary: MediaLibrary = unguarded(async () => {
  const response = await fetch(madeUpLibrary);
  if (!response.ok) throw new Error('There is no media library');
  return response.json();
});
