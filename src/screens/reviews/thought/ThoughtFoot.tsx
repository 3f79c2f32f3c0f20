import { PixelRatio, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { abbreviateNumber } from '@/ui_kit/format/abbreviateNumber';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { controlHeight } from '../../posts/card/postStyles';
import { FriendListensRow } from './FriendListensRow';
import type { ThoughtProps } from './thoughtProps';

/** The footer of a cached post: other listeners, and the comments and share buttons. */
export function ThoughtFoot(props: ThoughtProps) {
  const { feedItemData: post, friendsListenedUserIds: listeners = [] } = props;
  const kind = post.content_type;
  const items = {
    podcast: props.feedPodcastData,
    episode: props.feedEpisodeData,
    playlist: props.feedPlaylistData,
  };
  const comments = post.comment_data?.comment_count ?? 0;
  const count = comments > 0 ? abbreviateNumber(comments) : '';

  return (
    <View style={styles.foot}>
      {kind && (kind !== 'podcast' || listeners.length > 0) && (
        <View style={styles.listeners}>
          <FriendListensRow
            feedItemOwnerID={post.user}
            isFriends={props.friendsListenedIsFriends ?? false}
            itemID={items[kind]?.id}
            itemType={kind}
            listenCount={props.friendListenCount}
            listenedUserIds={listeners}
            navigation={props.navigation}
          />
        </View>
      )}
      <PressArea
        aria-label={`Comments ${count}`.trim()}
        hitSlop={{ left: 10, right: gap / 2 }}
        onPress={() => props.commentsButtonPressed?.(post.id)}
        style={[styles.link, styles.comments]}
      >
        <ScaledIcon size={subMenuIconSize} source={images['final-images/comment-two.png']} />
        <Text style={styles.label}>{count}</Text>
      </PressArea>
      {kind && (
        <PressArea onPress={() => props.recommendButtonPressed?.(post)} style={styles.link}>
          <ScaledIcon
            size={0.9 * subMenuIconSize}
            source={images['final-images/feed-item/share-button-feed.png']}
          />
          <Text style={styles.label}>Share</Text>
        </PressArea>
      )}
    </View>
  );
}

const { subMenuIconSize } = CorValues;
const gap = PixelRatio.get() === 2 ? 6 : 18;

const styles = StyleSheet.create({
  // Offsets the padding that the buttons' tall touch targets already add.
  foot: { alignItems: 'center', flexDirection: 'row', marginTop: -CorValues.halfPadding },
  listeners: { flex: 1 },
  link: { alignItems: 'center', flexDirection: 'row', gap: 4, height: controlHeight },
  comments: { marginRight: gap },
  label: textStyle('medium-regular-headingBlack'),
});
