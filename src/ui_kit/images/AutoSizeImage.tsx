import { type ReactNode, useState } from 'react';
import {
  ActivityIndicator,
  type DimensionValue,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  View,
} from 'react-native';
import { colours } from '@/core/theme';
import { appPictures } from '@/platform/appPictures';
import { AppImage, type PictureSource } from './AppImage';

interface Props {
  /** An empty URI means that the URL is still loading, and shows a spinner. */
  source?: PictureSource | null;
  width?: DimensionValue;
  style?: StyleProp<ImageStyle>;

  // Not used by the app yet.

  height?: DimensionValue;
  children?: ReactNode;
}

/** A cover image that keeps its aspect ratio; square until the image has loaded. */
export function AutoSizeImage({ source, width, height, style, children }: Props) {
  const uri = source && !appPictures.includes(source) ? source.uri : undefined;
  // Only the first image is measured, so that a later image doesn't shift the layout.
  const [firstUri] = useState(uri);
  const [aspectRatio, setAspectRatio] = useState<number | undefined>(1);

  return (
    <View style={[styles.box, { minHeight: height, minWidth: width }]}>
      {source && uri ? (
        <AppImage
          onMeasured={(size) =>
            uri === firstUri && setAspectRatio(size.width / size.height || undefined)
          }
          source={source}
          style={[style, { width, height, aspectRatio }]}
        />
      ) : (
        <ActivityIndicator aria-label="Loading" color={colours.iconGrey} size="small" />
      )}
      {source && children}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
