import { StyleSheet, View } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import { showMenu } from '@/core/dialogs/showMenu';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { isStillToBeHidden } from '@/server/ownPosts/knownPosts';
import * as AppManager from '@/services/AppManager';
import type { FeedLocation } from '@/state/feed/feeds';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { largeIcons } from '@/ui_kit/images/sharedPictures';
import { PersonPicture } from '@/ui_kit/people/PersonPicture';
import { handleOf, nameOf, openProfileOrOwnTab } from '@/ui_kit/people/person';
import type { ShownPost } from '../post';
import { PinMark } from './postMarks';
import { menuOf } from './postMenu';
import { postStyles } from './postStyles';
import { SecondLine } from './SecondLine';
import { useAuthor } from './useAuthor';

/** These feeds are already on the author's profile, so the author isn't pressable there. */
const profileFeeds: FeedLocation[] = [
  feedLocations.FEED_PROFILE,
  feedLocations.FEED_PARTICULAR_USER,
];

/** A post's author and menu button. */
export function FeedPostHeader(card: ShownPost) {
  const { feedLocation, navigation } = card;
  // Until the server has got a "Hide", it still sends the post as public.
  const isToBeHidden = useSelector((state) => isStillToBeHidden(state, card.post.feed_item_id));
  const post = isToBeHidden ? { ...card.post, is_hidden: true } : card.post;
  const shown = { ...card, post };
  const author = useAuthor(post);
  const { person } = author;
  const menu = menuOf(shown, author);
  const open =
    author.isKnown && !profileFeeds.includes(feedLocation)
      ? () => openProfileOrOwnTab(person.user_id, navigation)
      : undefined;

  return (
    <View style={postStyles.header}>
      <PersonPicture hasTick onPress={open} person={person} size={CorValues.mediumProfilePicSize} />
      <View style={styles.lines}>
        <PressArea disabled={!open} hitSlop={{ top: 12 }} onPress={open}>
          <View style={styles.nameLine}>
            <View style={styles.named}>
              <Text numberOfLines={1} style={styles.name}>
                {nameOf(person)}
              </Text>
              {person.is_podcaster && (
                <View accessible aria-label="Podcaster" role="img">
                  <ScaledIcon
                    size={AppManager.platformIsIOS() ? 0.9 : 0.7}
                    source={images['final-images/podcaster-badge.png']}
                  />
                </View>
              )}
            </View>
            <Text numberOfLines={1} style={styles.handle}>
              {handleOf(person)}
            </Text>
          </View>
        </PressArea>
        <SecondLine {...shown} author={author} />
      </View>
      {post.is_pinned_feed_item && <PinMark />}
      {menu.length > 0 && (
        <PressArea aria-label="Post menu" hitSlop={10} onPress={() => showMenu(menu)}>
          <ScaledIcon source={largeIcons.subMenu} />
        </PressArea>
      )}
    </View>
  );
}

/** Tall enough for the podcaster badge. */
const lineHeight = 21;

const styles = StyleSheet.create({
  lines: { flex: 1, gap: 2 },
  nameLine: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 4,
    height: lineHeight,
    overflow: 'hidden',
  },
  named: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 4,
    height: lineHeight,
    maxWidth: '100%',
  },
  name: { ...textStyle('large-bold-headingBlack'), flexShrink: 1, lineHeight },
  // The username takes the width left by the name. With less than a readable width, it wraps to a
  // second line, which is clipped.
  handle: { ...textStyle('regular-regular-darkIconGrey'), flexBasis: 48, flexGrow: 1, lineHeight },
});
