import { useEffect, useState } from 'react';
import { getImageURI } from '@/core/addresses/pictures';
import { files } from '@/platform/files';

/** The path of a downloaded image, given as a path or a file URL; undefined for a remote one. */
function keptPath(picture = ''): string | undefined {
  const path = picture.replace(/^file:\/\//, '');
  return path.startsWith(`${files.documentsFolder}/`) || path !== picture ? path : undefined;
}

/** The URL of an image that may be remote or downloaded. Empty until a downloaded file is found. */
export function useImageURL(picture: string | undefined): string {
  const path = keptPath(picture);
  const [found, setFound] = useState<{ path: string; address: string | null }>();
  useEffect(() => {
    if (!path) return;
    let isWanted = true;
    files
      .urlOf(path)
      .catch(() => null)
      .then((address) => isWanted && setFound({ path, address }));
    return () => {
      isWanted = false;
    };
  }, [path]);

  if (!path) return getImageURI(picture).uri;
  return (found?.path === path && found.address) || '';
}
