import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { followStatuses } from '@/core/constants/server';
import { showMenu } from '@/core/dialogs/showMenu';
import { convertDateToHowLongAgoString } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import type { FeedLocation } from '@/state/feed/feeds';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useTimeBasedText } from '@/ui_kit/format/useTimeBasedText';
import { followTitles } from '@/ui_kit/people/useFollow';
import type { ShownPost } from '../post';
import { VisibilityControl } from './postMarks';
import { hideEntry } from './postMenu';
import type { Author } from './useAuthor';

interface PostFacts {
  isOwn: boolean;
  isInGroup: boolean;
  isFollowed: boolean;
}

/** What each feed shows under the author's name. If both apply, the group takes precedence. */
const secondLineByFeed: Record<
  FeedLocation,
  (facts: PostFacts) => { group?: boolean; follow?: boolean }
> = {
  feed_following: ({ isInGroup }) => ({ group: isInGroup }),
  feed_everyone: () => ({ follow: true }),
  feed_groups: () => ({ group: true }),
  profile_feed: () => ({}),
  particular_user: ({ isInGroup, isFollowed }) => ({ group: isInGroup, follow: !isFollowed }),
  particular_group: ({ isOwn }) => ({ group: isOwn, follow: true }),
  single_feed_post: () => ({}),
};

const hitSlop = { bottom: 14, right: 16 };

/**
 * The line under the author's name: the post's group, a follow link, or the post's age. On the
 * user's own post the age is followed by the visibility control.
 */
export function SecondLine({
  post,
  feedLocation,
  navigation,
  author,
}: ShownPost & { author: Author }) {
  const { group_id: groupID, group_name, is_own_feed_item: isOwn = false, is_hidden } = post;
  const { group, follow } = secondLineByFeed[feedLocation]({
    isOwn,
    isInGroup: groupID !== null,
    isFollowed: author.status === followStatuses.following,
  });
  const age = useTimeBasedText(() => convertDateToHowLongAgoString(post.created_date ?? ''));

  if (group && groupID !== null && group_name) {
    const openGroup = () =>
      AppManager.gotoPage(navigablePages.GroupPage, { groupID }, false, navigation);
    return (
      <PressArea hitSlop={hitSlop} onPress={openGroup} style={styles.line}>
        <Text numberOfLines={1} style={styles.group}>
          {group_name}
        </Text>
      </PressArea>
    );
  }
  if (follow && !isOwn && author.isKnown) {
    return (
      <PressArea hitSlop={hitSlop} onPress={author.toggleFollow} style={styles.line}>
        <Text style={styles.follow}>{followTitles[author.status]}</Text>
      </PressArea>
    );
  }

  return (
    <View style={styles.line}>
      <Text style={styles.plain}>{age}</Text>
      {isOwn && (
        <VisibilityControl
          followsText={Boolean(age)}
          isHidden={is_hidden}
          onPress={() => showMenu([hideEntry(post)])}
        />
      )}
    </View>
  );
}

const lineHeight = 18;

const styles = StyleSheet.create({
  line: { alignItems: 'center', alignSelf: 'flex-start', flexDirection: 'row', maxWidth: '100%' },
  plain: { ...textStyle('medium-regular-darkIconGrey'), lineHeight },
  group: { ...textStyle('medium-semiBold-darkTextGrey'), flexShrink: 1, lineHeight },
  follow: { ...textStyle('medium-semiBold-linkBlue'), lineHeight },
});
