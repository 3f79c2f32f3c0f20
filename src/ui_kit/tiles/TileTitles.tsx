import { type ColorValue, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { CommonStyles } from '../CommonStyles';

export interface TileTitlesProps {
  mainTitle?: string | null;
  semiTitle?: string | null;
  /** The colour of `semiTitle`, and of the person's name that the tile shows below it. */
  descriptionColour?: ColorValue;
}

interface Props extends TileTitlesProps {
  style?: StyleProp<TextStyle>;
}

/** The titles below a tile's picture, at most two lines each. */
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

/** A text colour style, or null to leave the colour as it is. */
export const colourOf = (color?: ColorValue) => (color ? { color } : null);

const styles = StyleSheet.create({
  title: { ...CommonStyles.title, ...textStyle('medium-bold-black') },
  description: { ...CommonStyles.description, ...textStyle('extraSmall-regular-headingBlack') },
});
