import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PictureSource } from '../images/AppImage';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  text?: string;
  icon?: PictureSource;
}

/** The "no results" line of a search. Put it at the top, where the keyboard doesn't cover it. */
export const NothingFoundLine = ({
  text = 'No results found...',
  icon = images['final-images/search-icon.png'],
}: Props) => (
  <View style={styles.line}>
    <ScaledIcon source={icon} />
    <Text style={textStyle('large-medium-searchTextGrey')}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: 12, padding: CorValues.padding },
});
