import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image as RemoteImage } from 'expo-image';
import type { ReactElement } from 'react';
import { Image, StyleSheet } from 'react-native';
import { appPictures } from '@/platform/appPictures';
import { phone } from '@/testing/phone';
import { AppImage } from './AppImage';
import { AssetSizedImage } from './AssetSizedImage';
import { AutoSizeImage } from './AutoSizeImage';
import { images } from './images';
import { limitPictureMemory } from './limitPictureMemory';
import { ScaledIcon } from './ScaledIcon';

const icon = images['final-images/back-arrow.png'];
const headphones = images['final-images/headphones-icon-black.png'];
const cover = { uri: 'https://pictures.example/cover.png' };

const picture = () => {
  const [found] = screen.container.queryAll(({ props }) => 'source' in props);
  return {
    view: found,
    source: [found?.props.source].flat()[0],
    style: StyleSheet.flatten(found?.props.style),
  };
};

beforeEach(() => {
  jest.spyOn(appPictures, 'sizeOf').mockReturnValue({ width: 40, height: 20 });
});

test.each([
  [icon, icon],
  [cover, cover],
  [{ uri: 'file:///episodes/7.png' }, { uri: 'file:///episodes/7.png' }],
  [{ uri: ' https://a.example/my cover.png' }, { uri: 'https://a.example/my%20cover.png' }],
  [{ uri: 'media/cover.png' }, undefined],
  [{ uri: '' }, undefined],
  [undefined, undefined],
])('AppImage renders %j as %j', async (source, drawn) => {
  await render(<AppImage source={source} style={{ width: 50 }} />);
  expect(picture().source).toEqual(drawn);
  expect(picture().style).toMatchObject({ width: 50 });
});

test.each<[ReactElement, object]>([
  [<ScaledIcon key="" size={0.5} source={icon} />, { width: 20, height: 10, maxWidth: 20 }],
  [<ScaledIcon key="" maxWidth={15} source={icon} />, { width: 40, maxWidth: 15, maxHeight: 20 }],
  [<ScaledIcon key="" percentHeight={10} source={icon} />, { maxWidth: 40, maxHeight: 75 }],
  [<ScaledIcon key="" source={icon} style={{ width: 7 }} />, { width: 7, height: 20 }],
  [<AssetSizedImage key="" size={0.9} source={icon} style={{ width: 7 }} />, { width: 36 }],
])('%#: an icon takes its own size times a factor', async (element, size) => {
  await render(element);
  expect(picture().style).toMatchObject(size);
});

test('ScaledIcon draws headphones without a source, and nothing for none', async () => {
  await render(<ScaledIcon />);
  expect(picture().source).toEqual(headphones);
  await screen.rerender(<ScaledIcon source={null} />);
  expect(screen.toJSON()).toBeNull();
});

test('AssetSizedImage takes the size of a remote picture, and only of the one it shows', async () => {
  const answers: Record<string, (width: number, height: number) => void> = {};
  jest.spyOn(Image, 'getSize').mockImplementation((uri, answer) => {
    if (answer) answers[uri] = answer;
    return undefined as never;
  });
  const other = { uri: 'https://pictures.example/other.png' };
  await render(<AssetSizedImage size={0.5} source={cover} />);
  await screen.rerender(<AssetSizedImage size={0.5} source={other} />);
  await act(() => answers[other.uri]?.(30, 15));
  await act(() => answers[cover.uri]?.(300, 150));
  expect(picture().style).toMatchObject({ width: 30, height: 15 });
});

test('AutoSizeImage is square until its picture is there', async () => {
  await render(<AutoSizeImage source={cover} width={100} />);
  expect(picture().style).toMatchObject({ width: 100, aspectRatio: 1 });

  const { view } = picture();
  if (!view) throw new Error('No picture');
  await fireEvent(view, 'load', { nativeEvent: { source: { width: 300, height: 150 } } });
  expect(picture().style).toMatchObject({ width: 100, aspectRatio: 2 });
});

test('AutoSizeImage waits for an address', async () => {
  await render(<AutoSizeImage source={{ uri: '' }} width={100} />);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  await screen.rerender(<AutoSizeImage source={cover} width={100} />);
  expect(screen.queryByLabelText('Loading')).toBeNull();
  expect(picture().source).toEqual(cover);
});

test('the memory for pictures is limited on iOS, and left alone on Android, which would throw', () => {
  const configure = jest.spyOn(RemoteImage, 'configureCache').mockReturnValue();
  limitPictureMemory();
  expect(configure).not.toHaveBeenCalled();
  phone.system = 'ios';
  limitPictureMemory();
  expect(configure.mock.calls).toEqual([[{ maxMemoryCost: 150_000_000 }]]);
});
