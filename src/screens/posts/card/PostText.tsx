import { StyleSheet } from 'react-native';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { StarRating } from '@/ui_kit/fields/StarRating';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { MentionText } from '@/ui_kit/mentions/MentionText';
import { type ShownPost, starsOf } from '../post';
import { editPost } from './postMenu';

/** The author's star rating, text and mentions, inline in one paragraph. */
export function PostText(shown: ShownPost) {
  const { post, navigation } = shown;
  const { feed_item_id, review_text, tagged_users } = post;
  const isBeingSaved = useSelector(
    ({ newFeed }) => newFeed.feedItemUpdating && newFeed.updatingItemID === feed_item_id,
  );
  const stars = starsOf(post);

  if (isBeingSaved) {
    return (
      <Placeholders label="Saving" style={styles.bars}>
        <Placeholder height={15} width={AppManager.getPercentageWidth(85)} />
        <Placeholder height={15} width={AppManager.getPercentageWidth(65)} />
      </Placeholders>
    );
  }
  if (post.is_own_feed_item && !review_text && tagged_users.length === 0 && stars === 0) {
    return (
      <PressArea hitSlop={8} onPress={() => editPost(shown)} style={styles.invitation}>
        <Text style={styles.link}>Rate & review</Text>
      </PressArea>
    );
  }
  return (
    <MentionText
      lead={stars > 0 && <StarRating disabled rating={stars} starSize={0.3} style={styles.stars} />}
      mentions={tagged_users}
      navigation={navigation}
      opensOwnTab
      text={review_text}
    />
  );
}

const styles = StyleSheet.create({
  bars: { gap: 6 },
  invitation: { alignSelf: 'flex-start' },
  link: { ...textStyle('large-regular-linkBlue'), lineHeight: 20, textDecorationLine: 'underline' },
  // Padding, because Android and iOS ignore the margins of a view nested in a `Text`.
  stars: { paddingRight: 5 },
});
