import { StyleSheet } from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  /** The number of people; at most three pictures are shown. */
  people: number;
  /** Paths of their profile pictures. People without one get the default picture. */
  pictures: string[];
  text: string;
  disabled: boolean;
  onPress?: () => void;
}

const mostPictures = 3;

/** A few overlapping profile pictures followed by a label, such as "12 Members". */
export const AvatarStack = ({ people, pictures, text, disabled, onPress }: Props) => (
  <PressArea
    disabled={disabled}
    hitSlop={{ bottom: 14, top: 14 }}
    onPress={onPress}
    style={styles.row}
  >
    {Array.from({ length: Math.min(people, mostPictures) }, (_, index) => {
      const path = pictures[index];
      return (
        <AppImage
          // biome-ignore lint/suspicious/noArrayIndexKey: the pictures have positions but no ids
          key={index}
          source={path ? getImageURI(path) : images['final-images/default-profile-image.png']}
          style={[styles.picture, { zIndex: mostPictures - index }]}
        />
      );
    })}
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </PressArea>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row' },
  picture: {
    backgroundColor: colours.white,
    borderRadius: 9,
    height: 18,
    marginRight: -10,
    width: 18,
  },
  text: {
    ...textStyle('medium-medium-textBlack'),
    flexShrink: 1,
    lineHeight: 16,
    marginHorizontal: CorValues.padding,
  },
});
