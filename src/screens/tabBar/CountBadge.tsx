import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle, theme } from '@/core/theme';

const size = theme().sizes.large;

/** The unread count. Renders nothing at zero. */
export function CountBadge({ displayNumber = 0 }: { displayNumber?: number }) {
  if (!displayNumber) return null;
  return (
    <View style={styles.pill}>
      {/* Without this space, the tab's text content would join the number to the label. */}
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
    // An outline separates the badge from the yellow icon beneath it.
    boxShadow: `0 0 0 1.5px ${colours.tabGrey}`,
    height: size,
    justifyContent: 'center',
    minWidth: size,
    paddingHorizontal: size / 4 + 1,
  },
  blank: { position: 'absolute' },
  text: textStyle(`${size / 2 + 2}-bold-black`),
});
