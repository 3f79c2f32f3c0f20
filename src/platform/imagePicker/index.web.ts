import type { ImagePicker } from './types';

function chooseFile(fromCamera: boolean): Promise<File | null> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  if (fromCamera) input.setAttribute('capture', 'user');
  return new Promise((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0] ?? null));
    input.addEventListener('cancel', () => resolve(null));
    input.click();
  });
}

/** Centre-crops the image to the requested aspect ratio and scales it to the requested size. */
async function crop(file: File, width: number, height: number): Promise<Blob> {
  const picture = await createImageBitmap(file);
  const scale = Math.min(picture.width / width, picture.height / height);
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  canvas
    .getContext('2d')
    ?.drawImage(
      picture,
      (picture.width - width * scale) / 2,
      (picture.height - height * scale) / 2,
      width * scale,
      height * scale,
      0,
      0,
      width,
      height,
    );
  picture.close();
  return new Promise((resolve, reject) => {
    canvas.toBlob(
      (blob) => (blob ? resolve(blob) : reject(new Error('The picture can’t be cropped'))),
      'image/jpeg',
      0.9,
    );
  });
}

export const imagePicker: ImagePicker = {
  pick: async ({ fromCamera, width, height }) => {
    const file = await chooseFile(fromCamera);
    if (!file) return null;
    const blob = await crop(file, width, height);
    return { path: URL.createObjectURL(blob), mime: blob.type };
  },
};
