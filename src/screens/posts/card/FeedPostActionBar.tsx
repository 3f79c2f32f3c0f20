import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { likeUnlikeFeedItem, setShareFeedState } from '@/state/feed/FeedActionCreators';
import { nothingShared } from '@/state/feed/newFeedSlice';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import type { ShownPost } from '../post';
import { controlHeight, postStyles } from './postStyles';
import { sharingOf } from './sharingOf';

/** The like, comment and share buttons at the bottom of a post card. */
export function FeedPostActionBar({ post, feedLocation, navigation }: ShownPost) {
  const {
    feed_item_id: feedID,
    is_liked: userHasLiked = false,
    number_of_likes: numOfLikes = 0,
    number_of_comments: numOfComments = 0,
  } = post;
  const sharing = sharingOf(post);

  const openLikes = () =>
    AppManager.gotoPage(
      navigablePages.LikesPage,
      { feedID, numOfLikes, userHasLiked },
      false,
      navigation,
    );
  const openComments = () => {
    const feedItem = {
      id: feedID,
      user_data: { id: post.user_details?.user_id },
      comment_data: { comment_count: numOfComments },
    };
    AppManager.gotoPage(navigablePages.userComments, { feedItem, feedLocation }, false, navigation);
  };
  const share = () =>
    dispatch(setShareFeedState({ ...nothingShared, ...sharing?.item, feedLocation }));

  return (
    <View style={postStyles.bar}>
      <View style={styles.likes}>
        <PressArea
          aria-checked={userHasLiked}
          aria-label="Like post"
          hitSlop={{ left: CorValues.padding }}
          onPress={() => dispatch(likeUnlikeFeedItem(feedID, !userHasLiked))}
          role="switch"
          style={[styles.control, styles.heart]}
        >
          <ScaledIcon size={0.8 * iconScale} source={userHasLiked ? fullHeart : emptyHeart} />
          {numOfLikes <= 0 && <Text style={styles.label}>Like post</Text>}
        </PressArea>
        {numOfLikes > 0 && (
          <PressArea onPress={openLikes} style={styles.control}>
            <Text style={styles.label}>{counted(numOfLikes, 'Like')}</Text>
          </PressArea>
        )}
      </View>
      <PressArea onPress={openComments} style={styles.control}>
        <ScaledIcon size={iconScale} source={images['final-images/comment-two.png']} />
        <Text style={styles.label}>
          {numOfComments > 0 ? counted(numOfComments, 'Comment') : 'Comment'}
        </Text>
      </PressArea>
      {sharing ? (
        <PressArea onPress={share} style={[styles.control, styles.end]}>
          <ScaledIcon
            size={0.9 * iconScale}
            source={images['final-images/feed-item/share-button.png']}
          />
          <Text style={styles.link}>{sharing.shareText}</Text>
        </PressArea>
      ) : (
        <View style={styles.end} />
      )}
    </View>
  );
}

const fullHeart = images['final-images/heart-active-red.png'];
const emptyHeart = images['final-images/heart-inactive-icon-red.png'];

/** On the smallest phones the three buttons fit on one line only at a smaller size. */
const isNarrow = CorValues.fullWidth < 360;
const size = isNarrow ? 'extraSmall' : 'medium';
const iconScale = isNarrow ? 0.85 : 1;
const gap = isNarrow ? 3 : 5;

const styles = StyleSheet.create({
  control: { alignItems: 'center', flexDirection: 'row', gap, height: controlHeight },
  // Minimum widths on both sides keep the comments button from shifting after a like, and align it
  // across cards.
  likes: { flexDirection: 'row', minWidth: '26%' },
  end: { justifyContent: 'flex-end', minWidth: '32%' },
  heart: { paddingRight: gap },
  label: textStyle(`${size}-regular-headingBlack`),
  link: textStyle(`${size}-regular-linkBlue`),
});
