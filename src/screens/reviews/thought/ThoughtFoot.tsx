import { PixelRatio, StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { type ListenedTo, openListeners } from '@/player/episodes/openListeners';
import { useCached } from '@/server/caches/useCached';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { abbreviateNumber } from '@/ui_kit/format/abbreviateNumber';
import { nounFor } from '@/ui_kit/format/counted';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { AvatarStack } from '@/ui_kit/people/AvatarStack';
import { controlHeight } from '../../posts/card/postStyles';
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

interface ListensProps extends Omit<ListenedTo, 'count'> {
  listenCount?: number;
  listenedUserIds?: number[];
  isFriends?: boolean;
  /** The post's author, who is left out of the listeners. */
  feedItemOwnerID?: number;
  navigation: NavigationHandle;
}

/** The other listeners of a post's episode, show or playlist. A press opens the full list. */
function FriendListensRow({
  listenCount: count = 0,
  listenedUserIds = [],
  isFriends = true,
  feedItemOwnerID,
  navigation,
  ...item
}: ListensProps) {
  const others = listenedUserIds.filter((id) => id !== feedItemOwnerID);
  const profiles = useCached('userProfileDataCache', others, { limit: 3 });
  // A count without any listeners would render an invisible button.
  if (others.length === 0) return null;

  const friends = `${abbreviateNumber(count)} ${nounFor(count, 'Friend')} listened`;
  return (
    <AvatarStack
      disabled={!item.itemID}
      onPress={() => openListeners({ ...item, count }, navigation)}
      people={profiles.length === 0 ? 0 : count || profiles.length}
      pictures={profiles.map(({ profile_url = '' }) => profile_url)}
      text={count > 0 && isFriends ? friends : 'other listeners'}
    />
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
