import { StyleSheet } from 'react-native';
import { getImageURI } from '@/core/addresses/pictures';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { AppImage } from '../images/AppImage';
import { images } from '../images/images';

interface Props {
  /** How many people there are to draw; the first three are. */
  people: number;
  /** Paths of their pictures, as far as they are known. */
  pictures: string[];
  text: string;
  disabled: boolean;
  onPress?: () => void;
}

const mostPictures = 3;

/** The first few of some people, overlapping, and how many there are. */
export const PeopleLine = ({ people, pictures, text, disabled, onPress }: Props) => (
  <PressArea
    disabled={disabled}
    hitSlop={{ bottom: 14, top: 14 }}
    onPress={onPress}
    style={styles.row}
  >
    {Array.from({ length: Math.min(people, mostPictures) }, (_, place) => {
      const path = pictures[place];
      return (
        <AppImage
          // biome-ignore lint/suspicious/noArrayIndexKey: the pictures are places, not people
          key={place}
          source={path ? getImageURI(path) : images['final-images/default-profile-image.png']}
          style={[styles.picture, { zIndex: mostPictures - place }]}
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
