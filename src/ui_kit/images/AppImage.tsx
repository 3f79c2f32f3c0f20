import { NavigationContext } from '@react-navigation/native';
import { Image as RemoteImage } from 'expo-image';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import {
  Image,
  type ImageRequireSource,
  type ImageStyle,
  type ImageURISource,
  type StyleProp,
  type ViewProps,
} from 'react-native';
import { useSelector } from '@/core/store';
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

const absoluteURL = /^[a-z][a-z\d+.-]*:./i;

/** Renders a bundled or remote image. A missing or broken image leaves its styled, empty box. */
export function AppImage({ source, resizeMode = 'cover', onMeasured, ...props }: Props) {
  const [attempt, setAttempt] = useState(1);
  const [failedAttempt, setFailedAttempt] = useState(0);

  const onError = () => setFailedAttempt(attempt);
  const retryLater = failedAttempt === attempt && (
    <RetryLater retry={() => setAttempt(attempt + 1)} />
  );

  if (appPictures.includes(source)) {
    return (
      <>
        <Image
          {...props}
          key={attempt}
          // On Android a handler makes every icon send events.
          onError={appPictures.areRemote ? onError : undefined}
          resizeMode={resizeMode}
          source={appPictures.forScreen(source)}
        />
        {retryLater}
      </>
    );
  }

  // Podcast feeds contain URLs with blanks.
  const url = source?.uri?.trim().replace(/\s/g, '%20') ?? '';
  return (
    <>
      <RemoteImage
        // A browser shows a broken-image icon for a failed image without `alt`.
        accessibilityIgnoresInvertColors
        accessibilityLabel=""
        cachePolicy="memory-disk"
        contentFit={fits[resizeMode]}
        // Centred, as by default, but without the division that ends the app on iOS if a picture has
        // no size.
        contentPosition={{}}
        {...props}
        key={attempt}
        onError={onError}
        onLoad={({ source: { width, height } }) => onMeasured?.({ width, height })}
        // A recycled list row must not show the previous row's image.
        recyclingKey={url}
        source={absoluteURL.test(url) ? { ...source, uri: url } : undefined}
      />
      {retryLater}
    </>
  );
}

/** Retries a failed image when the connection is back, and when its page is shown again. */
function RetryLater({ retry }: { retry: () => void }) {
  const latestRetry = useEffectEvent(retry);

  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const [failedDuring] = useState(connection);
  useEffect(() => {
    if (connection !== failedDuring) latestRetry();
  }, [connection, failedDuring]);

  const page = useContext(NavigationContext);
  useEffect(() => page?.addListener('focus', () => latestRetry()), [page]);
  return null;
}
