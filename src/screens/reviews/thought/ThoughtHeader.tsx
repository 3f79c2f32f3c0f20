/*
 * Draws a post's name row, with an optional pin and menu button, above a second row chosen by
 * feed, group and ownership. The card's props go on to the second row, which shows a follow label,
 * a group line or the post's age. Menu and visibility presses leave through parent callbacks with
 * the post's id. Following goes straight to the socket through `APIManager`, and the group name
 * navigates by itself, so neither needs a callback to work.
 */
import { useRoute } from '@react-navigation/native';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { ALL_GROUPS_FEED_ITEMS, EVERY_FEED_ITEMS, followStatuses } from '@/core/constants/server';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useTimeBasedText } from '@/ui_kit/format/useTimeBasedText';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import type { Person } from '@/ui_kit/people/person';
import { useFollowStatus } from '@/ui_kit/people/useFollow';
import { PinMark, VisibilityControl } from '../../posts/card/postMarks';
import { NameLine } from '../NameLine';
import { isInGroup, notifyToggled, type ThoughtProps } from './thoughtProps';
import { ageOf } from './thoughtTexts';

const groupIcon: ImageRequireSource = require('../../../../final-assets/images/GroupPeople.png');

interface Props extends ThoughtProps {
  person: Person;
  /**
   * Without it the name gets no press handler. `ThoughtItemCard` leaves it undefined when the post
   * has no author record.
   */
  openAuthor?: () => void;
}

/** The two lines beside the author's picture. */
export function ThoughtHeader({ person, openAuthor, ...props }: Props) {
  const { feedItemData: post, groupData, feedType, ownItem, isAdminOfGroup } = props;
  // A group with an id but no name counts as no group here. Inside a group the menu button is kept
  // for the group's admin and the post's owner; outside one everybody gets it.
  const isOfGroup = isInGroup(props);
  return (
    <View style={styles.header}>
      <View style={styles.line}>
        <View style={styles.name}>
          <NameLine hasTick onPress={openAuthor} person={person} />
        </View>
        {isOfGroup && groupData?.is_pinned && feedType !== ALL_GROUPS_FEED_ITEMS && <PinMark />}
        {(!isOfGroup || isAdminOfGroup || ownItem) && (
          <PressArea
            aria-label="Post menu"
            hitSlop={{ bottom: 10, right: 10, top: 10 }}
            onPress={() => props.feedItemMenuPressed?.(post.id)}
          >
            <ScaledIcon
              size={CorValues.subMenuSize}
              source={images['final-images/sub-menu-icon.png']}
            />
          </PressArea>
        )}
      </View>
      <SecondLine {...props} />
    </View>
  );
}

/**
 * The order of the checks decides which row wins. In the feed of everyone, another user's group
 * post shows only the follow label, not the group's name. The user's own post falls through to the
 * group line or the age.
 */
function SecondLine(props: ThoughtProps) {
  const { feedItemData: post, feedType, ownItem } = props;
  // Has to stay above the early returns, because React needs the same hooks to run in each render
  // even if the feed or the group changes.
  const age = useTimeBasedText(() => ageOf(props));
  if (feedType === EVERY_FEED_ITEMS && !ownItem) return <FollowLabel {...props} />;
  if (isInGroup(props)) {
    return (
      <View style={styles.line}>
        <ScaledIcon source={groupIcon} />
        <GroupName {...props} />
        {!ownItem && <FollowLabel {...props} />}
      </View>
    );
  }
  // `ageOf` can give undefined, for example for an unreadable date. `followsText` then tells the
  // visibility control that no text stands before it.
  return (
    <View style={styles.age}>
      <Text style={textStyle('medium-regular-reviewTextColor')}>{age}</Text>
      {ownItem && (
        <VisibilityControl
          followsText={Boolean(age)}
          isHidden={post.is_hidden}
          onPress={() => props.feedItemVisibilityPressed?.(post.id)}
        />
      )}
    </View>
  );
}

function GroupName({ groupData, navigation }: ThoughtProps) {
  // On the group page itself the name is plain text to the user, so a press can't open that page
  // again.
  const isThere = useRoute().name === navigablePages.GroupPage;
  const groupID = groupData?.id;
  const open = () =>
    groupID && AppManager.gotoPage(navigablePages.GroupPage, { groupID }, false, navigation);
  return (
    <PressArea disabled={isThere || !groupID} onPress={open} style={styles.group}>
      <Text numberOfLines={1} style={styles.groupName}>
        {groupData?.name}
      </Text>
    </PressArea>
  );
}

const { following, notFollowing, pending } = followStatuses;
/**
 * `notFollowing` has no entry on purpose of the lookup below: it and any unknown status fall back
 * to "Follow".
 */
const followLabels: Record<string, string> = { [following]: 'Following', [pending]: 'Pending' };

function FollowLabel(props: ThoughtProps) {
  const author = props.feedUserData;
  // The status in the cached author record is the starting value, and an author without follow
  // data starts as `notFollowing`.
  const { status } = useFollowStatus(
    author?.id,
    author?.follow_data?.following_status ?? notFollowing,
  );

  const toggle = () => {
    // A pending status sends no request. The second argument below is true when the user isn't
    // following yet and false when they are, so a press asks for the opposite state.
    if (author && (status === notFollowing || status === following)) {
      APIManager.changeFollowOverSocket(author.id, status === notFollowing, () => {});
    }
    notifyToggled(props);
  };
  const colour = status === notFollowing ? 'linkBlue' : 'usernameGrey';
  return (
    <PressArea hitSlop={{ bottom: 12, right: 16 }} onPress={toggle} style={styles.follow}>
      <Text style={textStyle(`large-semiBold-${colour}`)}>{followLabels[status] ?? 'Follow'}</Text>
    </PressArea>
  );
}

/**
 * `minHeight` equals the size of the author's picture in the card, which centres two short lines
 * beside it. `name` takes the free width and so pushes the pin and menu to the right, while
 * `group` may shrink so that a long group name is cut before it crowds out the follow label.
 */
const styles = StyleSheet.create({
  header: { justifyContent: 'center', minHeight: CorValues.mediumProfilePicSize },
  line: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  name: { flex: 1 },
  age: { alignItems: 'center', flexDirection: 'row' },
  group: { flexShrink: 1 },
  groupName: { ...textStyle('medium-regular-reviewTextColor'), fontStyle: 'italic' },
  follow: { alignSelf: 'flex-start' },
});
