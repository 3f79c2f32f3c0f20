import { useState } from 'react';
import {
  type ImageURISource,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { colours } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';
import { sharedPictures } from '../images/sharedPictures';

interface Props {
  source: ImageURISource;
  /** Width and height, including the frame. */
  size: number;
  isPrivate?: boolean;
  editMe?: boolean;
  /** Adds a white frame, for use on a coloured background. */
  isFramed?: boolean;
  style?: StyleProp<ViewStyle>;

  // Not used by the app yet.

  onPress?: () => void;
}

/** A group's picture. A group icon shows until the picture has loaded, or if there is none. */
export function GroupPhoto({
  source,
  size,
  isPrivate,
  editMe,
  isFramed = true,
  onPress,
  style,
}: Props) {
  const [loaded, setLoaded] = useState<string | null>(null);
  return (
    <PressArea
      aria-label={onPress && (editMe ? 'Change picture' : 'Group picture')}
      disabled={!onPress}
      onPress={onPress}
      style={[styles.frame, isFramed && styles.white, { height: size, width: size }, style]}
    >
      <View style={styles.picture}>
        {loaded !== source.uri && (
          <AppImage resizeMode="contain" source={sharedPictures.group} style={styles.sign} />
        )}
        <AppImage
          onMeasured={() => setLoaded(source.uri ?? null)}
          source={source}
          style={StyleSheet.absoluteFill}
        />
      </View>
      {isPrivate && (
        <AppImage aria-label="Private" source={sharedPictures.padlock} style={styles.padlock} />
      )}
      {editMe && <AppImage source={images['final-images/edit-icon.png']} style={styles.edit} />}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: 5 },
  white: { backgroundColor: colours.white, padding: 3 },
  picture: {
    alignItems: 'center',
    backgroundColor: colours.defaultGrey,
    borderRadius: 4,
    flex: 1,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  sign: { height: '45%', maxHeight: 44, maxWidth: 44, opacity: 0.4, width: '45%' },
  padlock: { bottom: -2, height: 25, position: 'absolute', right: 0, width: 25 },
  edit: { bottom: -10, height: 40, position: 'absolute', right: -10, width: 40 },
});
