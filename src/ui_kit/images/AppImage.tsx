import { Image as RemoteImage } from 'expo-image';
import {
  Image,
  type ImageRequireSource,
  type ImageStyle,
  type ImageURISource,
  type StyleProp,
  type ViewProps,
} from 'react-native';
import { appPictures } from '@/platform/appPictures';
import type { PictureSize } from '@/platform/appPictures/types';

/** A bundled image, or an image with a URI. */
export type PictureSource = ImageRequireSource | ImageURISource;

/** Maps `resizeMode` to the remote image view's `contentFit`. */
const fits = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
} as const;

interface Props extends Omit<ViewProps, 'children' | 'style'> {
  source?: PictureSource | null;
  resizeMode?: keyof typeof fits;
  blurRadius?: number;
  style?: StyleProp<ImageStyle>;
  /** Called with the size of a remote image once it has loaded. */
  onMeasured?: (size: PictureSize) => void;
}

const absoluteAddress = /^[a-z][a-z\d+.-]*:\S+$/i;

/** Renders a bundled or remote image. A missing or broken image leaves its styled, empty box. */
export function AppImage({ source, resizeMode = 'cover', onMeasured, ...props }: Props) {
  if (appPictures.includes(source)) {
    return <Image {...props} resizeMode={resizeMode} source={appPictures.forScreen(source)} />;
  }

  const address = source?.uri && absoluteAddress.test(source.uri) ? source : undefined;
  return (
    <RemoteImage
      // A browser shows a broken-image icon for a failed image without `alt`.
      accessibilityLabel=""
      cachePolicy="memory-disk"
      contentFit={fits[resizeMode]}
      {...props}
      onLoad={({ source: { width, height } }) => onMeasured?.({ width, height })}
      // A recycled list row must not show the previous row's image.
      recyclingKey={address?.uri}
      source={address}
    />
  );
}
