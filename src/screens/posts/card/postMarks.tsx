import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

const pin: ImageRequireSource = require('../../../../final-assets/images/group-page/group_pin.png');

export const PinMark = () => (
  <View accessible aria-label="Pinned" role="img">
    <ScaledIcon source={pin} />
  </View>
);

interface Props {
  isHidden?: boolean;
  /** Adds a dot as a separator from the preceding text. */
  followsText: boolean;
  onPress: () => void;
}

/** Shows whether the user's own post is public or private. */
export const VisibilityControl = ({ isHidden, followsText, onPress }: Props) => (
  <PressArea
    aria-label={isHidden ? 'Private' : 'Public'}
    hitSlop={{ bottom: 14, right: 16 }}
    onPress={onPress}
    style={styles.line}
  >
    {followsText && <Text style={styles.text}>{' • '}</Text>}
    <ScaledIcon
      source={images[isHidden ? 'final-images/Private.png' : 'final-images/Friends.png']}
    />
    <Text style={styles.text}>{isHidden ? ' Private' : ' Public'}</Text>
    <ScaledIcon size={0.9} source={images['final-images/Down.png']} style={styles.arrow} />
  </PressArea>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row' },
  text: { ...textStyle('medium-regular-darkIconGrey'), lineHeight: 18 },
  arrow: { marginLeft: 3 },
});
