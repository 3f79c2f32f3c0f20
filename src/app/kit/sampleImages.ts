/** The URL of a generated image: a letter on a plain colour. */
export function picture(letter: string, colour: string, height = 120): string {
  const drawing = `
    <svg xmlns="http://www.w3.org/2000/svg" width="120" height="${height}" font-family="sans-serif">
      <rect width="120" height="${height}" fill="${colour}"/>
      <text x="60" y="${height / 2 + 20}" fill="white" font-size="56" text-anchor="middle">${letter}</text>
    </svg>`;
  return URL.createObjectURL(new Blob([drawing], { type: 'image/svg+xml' }));
}

export const pictures = [
  picture('L', '#8b5e83'),
  picture('S', '#3d6b8e'),
  picture('D', '#b8663c'),
  picture('G', '#4f7a5a'),
  picture('N', '#94773a'),
];

export const missingPicture = `${window.location.origin}/nowhere.png`;
