/*
 * Draws a placeholder page for a route: its heading is derived from the route name, followed by a
 * short note and, outside the home tabs, a Back button. The only inputs are the navigation handle
 * and the route name, so one component can serve any number of routes without settings of its own.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { goBackPage, type NavigationHandle } from '@/core/navigation';
import { homeTabRouteNames } from '@/core/navigation/homeTabs';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';

/** "FriendListensPage" as people read it. */
const titleOf = (route: string) =>
  route.replace(/Page$/, '').replace(/(?<=[a-z])(?=[A-Z\d])/g, ' ');

interface Props {
  navigation: NavigationHandle;
  route: { name: string };
}

/** Stands for each page and tab that is still to be built. The file goes with the last of them. */
export function StandIn({ navigation, route: { name } }: Props) {
  // The tabs are the roots of the home screen, so Back is left out for them. A route such as
  // "FriendListensPage" gets the button, while "Feed" does not. The raw route name is compared
  // here, not the title made from it.
  const isTab = homeTabRouteNames.some((tab) => tab === name);
  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.name}>
        {titleOf(name)}
      </Text>
      <Text style={styles.note}>This page is still to come.</Text>
      {!isTab && (
        <Pressable onPress={() => goBackPage(1, navigation)} role="button" style={styles.back}>
          <Text style={styles.backText}>Back</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', flex: 1, gap: 12, justifyContent: 'center', padding: 24 },
  name: { ...textStyle('headingLarge-bold-headingBlack'), textAlign: 'center' },
  note: textStyle('medium-regular-textGrey'),
  back: {
    backgroundColor: colours.yellow,
    borderRadius: 24,
    marginTop: 12,
    minHeight: 44,
    paddingHorizontal: 28,
    paddingVertical: 12,
  },
  backText: textStyle('large-semiBold-black'),
});
