/*
 * Renders a discussion entry through the shared comment body and adds a pressable tile for the
 * show. The entry carries only the show's ID, so title and image are looked up in the cache and
 * may arrive later than the entry itself. Pressing the tile and replying both go to the callback
 * of the parent, which decides where they lead.
 */
import { StyleSheet } from 'react-native';
import { showMenu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import type { DiscussionRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import { useOwnID } from '@/state/user/useOwnID';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { Cover } from '@/ui_kit/tiles/Cover';
import { CommentBody } from '../comments/CommentBody';
import { otherUsersCommentMenu } from '../comments/commentMenu';

interface Props {
  entry: DiscussionRecord;
  navigation: NavigationHandle;
  /** Also called for "Reply", because the discussion continues on the show's page. */
  podcastButtonPressed: () => void;
}

/** A discussion entry, with the show that it is about. */
export function TaggedCommentCard({ entry, navigation, podcastButtonPressed }: Props) {
  // The hook has to run on every render, so an entry without a show asks for `null` instead of
  // skipping the call. `show` can be undefined, hence the fallbacks below: the label "Show" and an
  // empty image address.
  const [show] = useCached('podcastsDataCache', [entry.podcast ?? null]);
  const isOwn = useOwnID() === entry.user_data?.id;

  // The menu is built at the moment of the press. The user's own entry passes an empty list,
  // because the other menu is meant for entries by someone else.
  return (
    <CommentBody
      look="card"
      navigation={navigation}
      onMenu={() => showMenu(isOwn ? [] : otherUsersCommentMenu(entry, 'discussion', navigation))}
      onReply={podcastButtonPressed}
      record={entry}
      style={styles.card}
      text={entry.discussion}
      toggleLike={APIManager.likeUnlikePodcastDiscussion}
    >
      <PressArea
        aria-label={show?.title || 'Show'}
        onPress={podcastButtonPressed}
        style={styles.show}
      >
        <Cover
          borderRadius={CorValues.borderRadius}
          resizeMode="cover"
          size={48}
          uri={show?.image ?? ''}
        />
        <Text numberOfLines={2} style={styles.title}>
          {show?.title}
        </Text>
      </PressArea>
    </CommentBody>
  );
}

/**
 * `flex: 1` on the title gives it the width left beside the 48-point cover, so a long title wraps
 * to its two lines inside the border.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: CorValues.halfPadding, paddingHorizontal: CorValues.padding },
  show: {
    alignItems: 'center',
    borderColor: colours.sectionBorderColor,
    borderRadius: 8,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 12,
    marginBottom: 4,
    marginTop: 12,
    padding: 8,
  },
  title: { ...textStyle('large-bold-headingBlack'), flex: 1 },
});
