import { StyleSheet } from 'react-native';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';

/** Fills the picture of a tile, whose grey shows until it has come. */
export const TilePicture = ({ uri }: { uri?: string }) => (
  <AppImage
    source={uri ? { uri } : images['final-images/podcast_placeholder.png']}
    style={styles.picture}
  />
);

const styles = StyleSheet.create({ picture: { height: '100%', width: '100%' } });
