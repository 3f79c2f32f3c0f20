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

/** A picture of the app's own, or one at an address. */
export type PictureSource = ImageRequireSource | ImageURISource;

/** How a picture fills its box, with the remote view's words for it. */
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
  /** Told the size of a picture at an address once it has arrived. */
  onMeasured?: (size: PictureSize) => void;
}

const absoluteAddress = /^[a-z][a-z\d+.-]*:\S+$/i;

/** Draws any picture; what can't be drawn leaves its box, with the style it was given. */
export function AppImage({ source, resizeMode = 'cover', onMeasured, ...props }: Props) {
  if (appPictures.includes(source)) {
    return <Image {...props} resizeMode={resizeMode} source={appPictures.forScreen(source)} />;
  }

  const address = source?.uri && absoluteAddress.test(source.uri) ? source : undefined;
  return (
    <RemoteImage
      // A browser marks a picture that fails and has no description.
      accessibilityLabel=""
      cachePolicy="memory-disk"
      contentFit={fits[resizeMode]}
      {...props}
      onLoad={({ source: { width, height } }) => onMeasured?.({ width, height })}
      // A row that a list uses again must not show the picture of the one before.
      recyclingKey={address?.uri}
      source={address}
    />
  );
}
