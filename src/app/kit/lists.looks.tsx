/*
 * Shows what a list displays when it has no rows, together with the panels that offer a next step
 * and the handle at the top of a sheet. Most entries are fixed elements. The panels need a
 * navigation object from a hook, so they sit in a component of their own, and the list receives
 * its header, footer and empty state as components.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { SwipeHandle } from '@/ui_kit/frames/SwipeHandle';
import { images } from '@/ui_kit/images/images';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { CallToActionPanel } from '@/ui_kit/lists/CallToActionPanel';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { EmptyStatePanel } from '@/ui_kit/lists/EmptyStatePanel';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import type { Look } from './Look';

/**
 * The screen style gives the list a fixed height of 600, because a scrolling list inside the
 * gallery has no screen of its own to fill.
 */
const styles = StyleSheet.create({
  column: { gap: 32, padding: 16 },
  edge: { ...textStyle('large-bold-black'), padding: 16 },
  sheet: { backgroundColor: colours.backgroundGrey, borderRadius: 16, height: 80, paddingTop: 12 },
  screen: { height: 600 },
});

/**
 * Passed as a component, not as an element. Defined at module level, it keeps its identity between
 * renders; a function written inline would count as a new type on each render and be mounted anew.
 */
const Header = () => <Text style={styles.edge}>What listeners say</Text>;
const Footer = () => <Text style={styles.edge}>That is all</Text>;
/**
 * Shown by the entry that passes no rows at all, between the header and the footer.
 */
const Nothing = () => <EmptyState heading="No reviews yet" subTitle="Be the first" />;

function Panels() {
  // A hook can run only while a component renders, so this cannot move into the array below. It
  // also means that the gallery has to be rendered inside a navigation container, as useNavigation
  // throws without one.
  const navigation = useNavigation();
  return (
    <View style={styles.column}>
      <EmptyStatePanel
        heading="Your friends' posts will show here"
        icon={sharedPictures.add}
        navigation={navigation}
        subTitle="Search podcasts"
        type="share"
      />
      <EmptyStatePanel
        big
        heading="You don't have any lists yet."
        icon={sharedPictures.add}
        imageSource={sharedPictures.noList}
        listPopUpShow={() => {}}
        subTitle="Create new list"
        type="list"
      />
      <CallToActionPanel
        heading="Can't find the group you are looking for? There is always room for another one"
        icon={sharedPictures.add}
        imageSource={sharedPictures.noGroups}
        onPress={() => {}}
        subTitle="Create a group"
      />
    </View>
  );
}

/**
 * The third EmptyState has no heading and the last has only the loading flag, which covers the
 * props being optional.
 */
export const lists: Look[] = [
  {
    name: 'An empty state; with a long text; a subtitle alone; loading',
    look: (
      <View style={styles.column}>
        <EmptyState
          heading="No followers yet"
          imageSource={images['final-images/follow-icon-black.png']}
          subTitle="Share your profile to find some"
        />
        <EmptyState
          big
          heading="You have no podcasts that you went on listening to lately"
          subTitle="Once you have listened to part of an episode, you find it here and can go on where you left it"
        />
        <EmptyState subTitle="This group is private" />
        <EmptyState loading />
      </View>
    ),
  },
  {
    name: 'Panels that offer a way on',
    look: <Panels />,
  },
  {
    name: 'The top of a sheet',
    look: (
      <View style={styles.sheet}>
        <SwipeHandle />
      </View>
    ),
  },
  {
    name: 'A list without rows',
    look: (
      <View style={styles.screen}>
        <LoadMoreList
          ListEmptyComponent={Nothing}
          ListFooterComponent={Footer}
          ListHeaderComponent={Header}
        />
      </View>
    ),
  },
];
