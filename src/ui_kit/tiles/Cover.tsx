import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  uri: string;
  size: number;
  resizeMode: 'contain' | 'cover';
  borderRadius: number;
}

/** A square cover image. The app icon shows until the image has loaded, or if there is none. */
export function Cover({ uri, size, resizeMode, borderRadius }: Props) {
  const [loaded, setLoaded] = useState<string>();
  const square = { height: size, width: size };
  return (
    <View style={square}>
      {loaded !== uri && (
        <AppImage
          resizeMode="contain"
          source={images['final-images/app_icon.png']}
          style={[styles.icon, square]}
        />
      )}
      <AppImage
        onMeasured={() => setLoaded(uri)}
        resizeMode={resizeMode}
        source={{ uri }}
        style={[square, { borderRadius }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  icon: { borderRadius: CorValues.borderRadius, position: 'absolute' },
});
