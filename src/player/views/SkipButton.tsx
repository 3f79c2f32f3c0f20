import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { jumpSeconds } from '@/platform/audio/types';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { skipBack, skipForward } from '../controls';

const directions = {
  back: {
    press: skipBack,
    label: `Back ${jumpSeconds} seconds`,
    picture: images['final-images/podcast-player/rewind.png'],
  },
  forward: {
    press: skipForward,
    label: `Forward ${jumpSeconds} seconds`,
    picture: images['final-images/podcast-player/forward.png'],
  },
};

interface Props {
  direction: keyof typeof directions;
  width: number;
  height: number;
  /** The style of the touch area. */
  style?: StyleProp<ViewStyle>;
}

export function SkipButton({ direction, width, height, style }: Props) {
  const { press, label, picture } = directions[direction];
  return (
    <PressArea aria-label={label} onPress={press} style={style}>
      <View style={[styles.picture, { width, height }]}>
        <AppImage resizeMode="contain" source={picture} style={[styles.below, { width, height }]} />
        <Text style={[styles.seconds, { fontSize: Math.round(width * 0.32) }]}>{jumpSeconds}</Text>
      </View>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  below: { position: 'absolute' },
  picture: { alignItems: 'center', justifyContent: 'center' },
  seconds: textStyle('10-bold-headingBlack'),
});
