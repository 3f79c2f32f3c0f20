import { type ColorValue, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { CommonStyles } from '../CommonStyles';

export interface TileTitlesProps {
  mainTitle?: string | null;
  semiTitle?: string | null;
  /** Colour of the second text and of whom the tile names below it. */
  descriptionColour?: ColorValue;
}

interface Props extends TileTitlesProps {
  style?: StyleProp<TextStyle>;
}

/** The texts under a tile's picture, each of two lines at the most. */
export const TileTitles = ({ mainTitle, semiTitle, descriptionColour, style }: Props) => (
  <>
    <Text numberOfLines={2} style={[styles.title, style]}>
      {mainTitle}
    </Text>
    {semiTitle ? (
      <Text numberOfLines={2} style={[styles.description, style, colourOf(descriptionColour)]}>
        {semiTitle}
      </Text>
    ) : null}
  </>
);

/** Leaves a text its own colour when there is none. */
export const colourOf = (color?: ColorValue) => (color ? { color } : null);

const styles = StyleSheet.create({
  title: { ...CommonStyles.title, ...textStyle('medium-bold-black') },
  description: { ...CommonStyles.description, ...textStyle('extraSmall-regular-headingBlack') },
});
