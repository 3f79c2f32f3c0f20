import { type ImageStyle, type StyleProp, View } from 'react-native';
import { getPercentageWidth } from '@/core/device/window';
import { appPictures } from '@/platform/appPictures';
import type { PictureSize } from '@/platform/appPictures/types';
import { AppImage, type PictureSource } from './AppImage';
import { images } from './images';

interface Props {
  source?: PictureSource | null | false;
  /** Scale factor for the image's intrinsic size. */
  size?: number;
  style?: StyleProp<ImageStyle>;
  /** Maximum sizes, both in percent of the window's width. */
  percentWidth?: number | null;
  percentHeight?: number | null;
  maxWidth?: number | null;
  maxHeight?: number | null;
}

const limit = (points?: number | null, percent?: number | null, own?: number) =>
  points ?? (percent == null ? own : getPercentageWidth(percent));

/** A bundled image at its intrinsic size times `size`, within the given maximums. */
export function ScaledIcon({
  source = images['final-images/headphones-icon-black.png'],
  size = 1,
  style,
  percentWidth,
  percentHeight,
  maxWidth,
  maxHeight,
}: Props) {
  if (source === null || source === false) return null;

  const { width, height } = scaledSize(source, size);
  const box = {
    width,
    height,
    maxWidth: limit(maxWidth, percentWidth, width),
    maxHeight: limit(maxHeight, percentHeight, height),
  };
  return (
    <View>
      <AppImage resizeMode="contain" source={source} style={[box, style]} />
    </View>
  );
}

/** An image's intrinsic size times a factor. A remote source may have no size. */
export function scaledSize(source: PictureSource, factor: number): Partial<PictureSize> {
  const { width, height } = appPictures.includes(source) ? appPictures.sizeOf(source) : source;
  return {
    width: width && width * factor,
    height: height && height * factor,
  };
}
