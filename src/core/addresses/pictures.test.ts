import { getImageURI } from './pictures';

const storage = 'https://pictures.sonavera.example/sonavera-media/';

test.each([
  ['', ''],
  [null, ''],
  ['https://a.example/media/b.png', 'https://a.example/media/b.png'],
  ['media/covers/1.png', `${storage}covers/1.png`],
  ['users/media/1.png', `${storage}users/1.png`],
])('finds the picture %s', (path, uri) => {
  expect(getImageURI(path)).toEqual({ uri });
});
