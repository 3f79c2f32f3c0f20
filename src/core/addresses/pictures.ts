import { settings } from '../settings';

interface ImageSource {
  uri: string;
}

export const getGoogleStorageBucketID = (): string => settings.pictureBucket;

/** Turns an image path or URL from the server into an `Image` source. */
export function getImageURI(path: string | null | undefined): ImageSource {
  if (!path) return { uri: '' };
  if (path.includes('http://') || path.includes('https://')) return { uri: path };
  const name = path.replace('media/', '');
  return { uri: `${settings.pictureStorage}${getGoogleStorageBucketID()}/${name}` };
}
