import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { convertDateToHowLongAgoString } from '@/core/text/dateHelpers';
import { Text } from '@/core/text/Text';
import { CorValues, type TextStyleKey, textStyle } from '@/core/theme';
import type { CommentRecord, DiscussionRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { counted } from '@/ui_kit/format/counted';
import { useTimeBasedText } from '@/ui_kit/format/useTimeBasedText';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { MentionText } from '@/ui_kit/mentions/MentionText';
import { PersonName } from '@/ui_kit/people/PersonName';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { handleOf, nameOf, openProfile, personOf } from '@/ui_kit/people/person';

interface Look {
  name: TextStyleKey;
  handle: TextStyleKey;
  text: TextStyleKey;
  isNameLink: boolean;
  /** The `hitSlop` of the menu button. */
  menuHitSlop: number | { top: number; bottom: number; left: number };
  /** The `hitSlop` of "Reply" and the heart. */
  footerHitSlop: number;
}

const looks = {
  row: {
    name: 'large-semiBold-headingBlack',
    handle: 'large-regular-usernameGrey',
    text: 'large-regular-headingBlack',
    isNameLink: true,
    menuHitSlop: { top: 10, bottom: 10, left: 10 },
    footerHitSlop: 0,
  },
  card: {
    name: 'large-bold-darkGrey',
    handle: 'large-medium-usernameGrey',
    text: 'large-regular-black',
    isNameLink: false,
    menuHitSlop: 20,
    footerHitSlop: 20,
  },
} satisfies Record<string, Look>;

interface Props {
  record: CommentRecord | DiscussionRecord;
  text: string | undefined;
  look: keyof typeof looks;
  navigation: NavigationHandle;
  onMenu: () => void;
  onReply: () => void;
  toggleLike: (id: number) => void;
  /** Rendered below the text. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A comment on a post or an entry in a discussion: author, text, age and likes. */
export function CommentBody({
  record,
  text,
  look,
  navigation,
  onMenu,
  onReply,
  toggleLike,
  children,
  style,
}: Props) {
  const { user_data: profile, like_data, created_date } = record;
  const { liked = false, like_count = 0 } = like_data ?? {};
  const author = profile && personOf(profile);
  const openAuthor = profile && (() => openProfile(profile.id, navigation));
  const age = useTimeBasedText(() => convertDateToHowLongAgoString(created_date ?? ''));
  const lookStyles = looks[look];

  return (
    <View role="article" style={[styles.comment, style]}>
      <ProfilePicture
        onPress={openAuthor}
        size={CorValues.commentProfile}
        source={pictureOf(profile?.profile_url)}
      />
      <View style={styles.column}>
        <View style={styles.head}>
          <PressArea
            disabled={!lookStyles.isNameLink || !openAuthor}
            onPress={openAuthor}
            style={styles.name}
          >
            <PersonName
              isInfluencer={profile?.is_influencer}
              look={lookStyles.name}
              userType={profile?.user_type}
            >
              {author && nameOf(author)}
            </PersonName>
          </PressArea>
          <Text numberOfLines={1} style={[textStyle(lookStyles.handle), styles.handle]}>
            {author && handleOf(author)}
          </Text>
          <PressArea aria-label="Options" hitSlop={lookStyles.menuHitSlop} onPress={onMenu}>
            <ScaledIcon source={images['final-images/sub-menu-icon.png']} />
          </PressArea>
        </View>
        <MentionText
          mentions={record.tagged_user_data}
          navigation={navigation}
          style={textStyle(lookStyles.text)}
          text={text}
        />
        {children}
        <View style={styles.foot}>
          {age ? (
            <Text numberOfLines={1} style={[styles.fact, styles.age]}>
              {age}
            </Text>
          ) : null}
          {like_count > 0 && <Text style={styles.fact}>{counted(like_count, 'Like')}</Text>}
          <PressArea hitSlop={lookStyles.footerHitSlop} onPress={onReply} style={styles.reply}>
            <Text style={textStyle('medium-semiBold-usernameGrey')}>Reply</Text>
          </PressArea>
          <PressArea
            aria-label={liked ? 'Unlike' : 'Like'}
            hitSlop={lookStyles.footerHitSlop}
            onPress={() => toggleLike(record.id)}
            style={styles.like}
          >
            <AppImage source={liked ? fullHeart : emptyHeart} style={styles.heart} />
          </PressArea>
        </View>
      </View>
    </View>
  );
}

export const pictureOf = (path: string | undefined) =>
  path ? AppManager.getImageURI(path) : images['final-images/profile_image_placeholder.png'];

const fullHeart = images['final-images/heart-active-red.png'];
const emptyHeart = images['final-images/heart-inactive-icon-red.png'];

const styles = StyleSheet.create({
  comment: { alignItems: 'flex-start', flexDirection: 'row', gap: 8 },
  column: { flex: 1 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 4 },
  name: { flexShrink: 1 },
  // The handle takes the width that the name leaves, so it is truncated first.
  handle: { flex: 1 },
  foot: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 32 },
  fact: textStyle('medium-medium-usernameGrey'),
  age: { flexShrink: 1 },
  reply: { alignSelf: 'stretch', justifyContent: 'center' },
  like: { marginLeft: 'auto', marginRight: -4, padding: 6 },
  heart: { height: 20, width: 20 },
});
