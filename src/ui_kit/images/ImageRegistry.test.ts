import { appPictures } from '@/platform/appPictures';
import { getImage, loadImages } from './ImageRegistry';
import { images } from './images';

test.each([
  ['final-images/Down.png', true],
  ['final-images/down.png', false],
  ['Down.png', false],
  ['other-images/Down.png', false],
  ['toString', false],
])('%s is a picture: %s', (name, known) => {
  expect(getImage(name) !== undefined).toBe(known);
});

test('loads all pictures in one call and hands a failure on', async () => {
  const load = jest.spyOn(appPictures, 'load').mockRejectedValue(new Error('unreadable'));
  await expect(loadImages()).rejects.toThrow('unreadable');
  expect(load.mock.calls).toEqual([[Object.values(images)]]);
});
