import type { ImageRequireSource, StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { colours } from '@/core/theme';
import { AppImage } from '../images/AppImage';
import { sharedPictures } from '../images/sharedPictures';

const placeholder: ImageRequireSource = require('../../../final-assets/images/list-placeholder.png');
const publicBadge: ImageRequireSource = require('../../../final-assets/images/public.png');

interface Props {
  imageArray?: string[];
  imageWidth?: number;
  imageHeight?: number;
  /** Null shows no badge. */
  isPublic?: boolean | null;
  style?: StyleProp<ViewStyle>;
}

/** The artwork of a user's list, made of the pictures of its first four items. */
export function ListImageMosaic({
  imageArray = [],
  imageWidth = 80,
  imageHeight = 80,
  isPublic = null,
  style,
}: Props) {
  const cell = { height: imageHeight / 2, width: imageWidth / 2 };
  return (
    <View style={[styles.box, { height: imageHeight, width: imageWidth }, style]}>
      {imageArray.length === 0 ? (
        <View style={styles.empty}>
          <AppImage
            resizeMode="contain"
            source={placeholder}
            style={{ height: imageHeight * 0.6, width: imageWidth * 0.6 }}
          />
        </View>
      ) : (
        <View style={styles.cells}>
          {imageArray.slice(0, 4).map((uri, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two items may share a picture
            <AppImage key={index} resizeMode="cover" source={{ uri }} style={cell} />
          ))}
        </View>
      )}
      {isPublic !== null && (
        <AppImage
          aria-label={isPublic ? 'Public' : 'Private'}
          source={isPublic ? publicBadge : sharedPictures.padlock}
          style={styles.badge}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: colours.backgroundGrey, borderRadius: 8, overflow: 'hidden' },
  empty: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  cells: { backgroundColor: colours.defaultGrey, flexDirection: 'row', flexWrap: 'wrap' },
  badge: { bottom: -2, height: 25, position: 'absolute', right: -1, width: 25 },
});
