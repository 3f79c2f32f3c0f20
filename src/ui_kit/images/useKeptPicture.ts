import { useEffect, useState } from 'react';
import { getImageURI } from '@/core/addresses/pictures';
import { files } from '@/platform/files';

/** The path of a picture that is kept on the device, whether it is given as that or as a file's address. */
function keptPath(picture = ''): string | undefined {
  const path = picture.replace(/^file:\/\//, '');
  return path.startsWith(`${files.documentsFolder}/`) || path !== picture ? path : undefined;
}

/** The address of a picture that may have come with a download; empty until its file is found. */
export function useKeptPicture(picture: string | undefined): string {
  const path = keptPath(picture);
  const [found, setFound] = useState<{ path: string; address: string | null }>();
  useEffect(() => {
    if (!path) return;
    let isWanted = true;
    files
      .addressOf(path)
      .catch(() => null)
      .then((address) => isWanted && setFound({ path, address }));
    return () => {
      isWanted = false;
    };
  }, [path]);

  if (!path) return getImageURI(picture).uri;
  return (found?.path === path && found.address) || '';
}
