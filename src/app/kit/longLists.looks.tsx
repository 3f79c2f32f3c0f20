/*
 * Fills lists with generated reviews, from 50 to 5,000 rows, to show long scrolling content. The
 * rows are computed from their index and not at random, so each load gives the same heights,
 * pictures and badges and two runs can be compared. The last entry bypasses LoadMoreList and draws
 * bare texts in a FlashList, as a measure to set the full rows against.
 */
import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { UserBadges } from '@/ui_kit/people/UserBadges';
import type { Look } from './Look';
import { pictures } from './sampleImages';

/**
 * The fixed height of 700 bounds each list, so that it scrolls within itself and need not draw all
 * its rows. The flex of texts gives the words the width left beside the picture, where they wrap.
 */
const styles = StyleSheet.create({
  screen: { height: 700 },
  edge: { ...textStyle('large-bold-black'), padding: 16 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  texts: { flex: 1, gap: 2 },
  name: { alignItems: 'center', flexDirection: 'row' },
  // The average height of a review row.
  plain: { height: 88 },
});

interface Review {
  /**
   * Starts at zero and decides the rest of the row. Ids 0 to 4 repeat the sentence 1, 3, 5, 2 and
   * 4 times, and then the pattern starts again.
   */
  id: number;
  /**
   * Numbered from one, so id 0 is Listener 1.
   */
  name: string;
  words: string;
}

/** The reviews differ in length, so that rows differ in height as real ones do. */
const reviews = (count: number): Review[] =>
  Array.from({ length: count }, (_, id) => ({
    id,
    name: `Listener ${id + 1}`,
    words: 'Worth every minute of it. '.repeat(1 + ((id * 7) % 5)).trim(),
  }));

/**
 * Every third review has the influencer badge, beginning with id 0, and the pictures repeat once
 * they run out.
 */
const ReviewRow = ({ item }: { item: Review }) => (
  <View style={styles.row}>
    <ProfilePicture size={45} source={{ uri: pictures[item.id % pictures.length] }} />
    <View style={styles.texts}>
      <View style={styles.name}>
        <Text style={textStyle('regular-bold-headingBlack')}>{item.name}</Text>
        <UserBadges isInfluencer={item.id % 3 === 0} />
      </View>
      <Text style={textStyle('regular-medium-darkIconGrey')}>{item.words}</Text>
    </View>
  </View>
);

const Header = () => <Text style={styles.edge}>What listeners say</Text>;
const Footer = () => <Text style={styles.edge}>That is all</Text>;

/** These lists are also used to measure scrolling performance. */
export const longLists: Look[] = [
  {
    name: '5,000 rows',
    look: (
      <View style={styles.screen}>
        <LoadMoreList
          dataList={reviews(5000)}
          ListFooterComponent={Footer}
          ListHeaderComponent={Header}
          ListItemComponent={ReviewRow}
        />
      </View>
    ),
  },
  {
    name: '50 rows',
    look: (
      <View style={styles.screen}>
        <LoadMoreList dataList={reviews(50)} ListItemComponent={ReviewRow} />
      </View>
    ),
  },
  {
    name: '5,000 plain texts',
    look: (
      <View style={styles.screen}>
        <FlashList
          data={reviews(5000)}
          renderItem={({ item }) => <Text style={styles.plain}>{item.name}</Text>}
        />
      </View>
    ),
  },
];
