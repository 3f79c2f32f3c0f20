import { permissionless } from './permissionless';
import type { MediaLibrary } from './types';

const sampleLibraryURL = `${process.env.EXPO_PUBLIC_API_LINK ?? '/'}media-library`;

/** A browser has no media library, so the demo service provides a sample one. */
export const mediaLibrary: MediaLibrary = permissionless(async () => {
  const response = await fetch(sampleLibraryURL);
  if (!response.ok) throw new Error('There is no media library');
  return response.json();
});
