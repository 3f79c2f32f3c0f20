import { useEffect, useState } from 'react';
import { Image, type ImageStyle, type StyleProp, View } from 'react-native';
import { appPictures } from '@/platform/appPictures';
import { AppImage, type PictureSource } from './AppImage';
import { scaledSize } from './ScaledIcon';

// Not used by the app yet.

interface Props {
  source: PictureSource;
  /** Scale factor for a bundled image. */
  size: number;
  style?: StyleProp<ImageStyle>;
}

const unmeasured = { width: 100, height: 100 };

/** An image at its intrinsic size, which overrides any size in `style`. */
export function AssetSizedImage({ source, size, style }: Props) {
  const uri = appPictures.includes(source) ? undefined : source.uri;
  const remoteSize = useRemoteSize(uri);
  return (
    <View>
      <AppImage source={source} style={[style, uri ? remoteSize : scaledSize(source, size)]} />
    </View>
  );
}

function useRemoteSize(uri: string | undefined) {
  const [measured, setMeasured] = useState({ uri, size: unmeasured });

  useEffect(() => {
    if (!uri) return;
    let isCurrent = true;
    const measure = (width: number, height: number) => {
      if (isCurrent) setMeasured({ uri, size: { width, height } });
    };
    Image.getSize(uri, measure, () => {});
    return () => {
      isCurrent = false;
    };
  }, [uri]);

  return measured.uri === uri ? measured.size : unmeasured;
}
