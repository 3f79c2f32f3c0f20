import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle, theme } from '@/core/theme';

const size = theme().sizes.large;

/** How many are new; nothing when none are. */
export function CountBadge({ displayNumber = 0 }: { displayNumber?: number }) {
  if (!displayNumber) return null;
  return (
    <View style={styles.pill}>
      {/* Read as text, the number would run into the label before it. */}
      <Text style={styles.blank}> </Text>
      <Text numberOfLines={1} style={styles.text}>
        {displayNumber > 999 ? '999+' : displayNumber}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colours.splashYellow,
    borderRadius: size / 2,
    // Keeps apart from the yellow of the icon below it.
    boxShadow: `0 0 0 1.5px ${colours.tabGrey}`,
    height: size,
    justifyContent: 'center',
    minWidth: size,
    paddingHorizontal: size / 4 + 1,
  },
  blank: { position: 'absolute' },
  text: textStyle(`${size / 2 + 2}-bold-black`),
});
