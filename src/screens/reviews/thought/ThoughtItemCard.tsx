/*
 * Lays out the author's picture in a left margin and, beside it, the header, the text, the linked
 * item and the foot. Each part gets the full props and decides by itself whether to draw anything.
 * The card derives just the person and the author's press handler, which the picture and the name
 * share.
 */
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { MentionText } from '@/ui_kit/mentions/MentionText';
import { PersonPicture } from '@/ui_kit/people/PersonPicture';
import { personOf } from '@/ui_kit/people/person';
import { ThoughtFoot } from './ThoughtFoot';
import { ThoughtHeader } from './ThoughtHeader';
import { ThoughtSubject } from './ThoughtSubject';
import { isInGroup, type ThoughtProps } from './thoughtProps';

/**
 * The card for a post from the websocket caches, which only `TaggedThoughtPage` shows. The feeds use
 * `PostCard`. It has no state and passes most presses to its parent.
 */
export function ThoughtItemCard(props: ThoughtProps) {
  const { feedUserData: author, profileButtonPressed } = props;
  const person = personOf(author ?? { id: 0 });
  // Stays undefined without an author, so that the id 0 above never reaches the parent as a
  // profile to open.
  const openAuthor = author && (() => profileButtonPressed?.(author.id));

  return (
    <View role="article" style={styles.card}>
      <View style={styles.margin}>
        <PersonPicture onPress={openAuthor} person={person} size={CorValues.mediumProfilePicSize} />
      </View>
      <View style={styles.body}>
        <ThoughtHeader {...props} openAuthor={openAuthor} person={person} />
        <ReviewText {...props} />
        <ThoughtSubject {...props} />
        <ThoughtFoot {...props} />
      </View>
    </View>
  );
}

/**
 * There are three outcomes: the text if there is any, a prompt on the user's own post without
 * text, and nothing on another user's.
 */
function ReviewText(props: ThoughtProps) {
  const { feedItemData: post, ownItem, navigation, feedItemPressed } = props;
  const { review_text, tagged_user_data = {} } = post;

  // Tagged users are enough to show the text area, even when `review_text` is empty.
  if (review_text || Object.keys(tagged_user_data).length > 0) {
    return (
      // Not exposed as a button, because the text contains links. Screen readers reach the same
      // page through the box below.
      <Touchable accessible={false} onPress={() => feedItemPressed?.(post.id)} tabIndex={-1}>
        <MentionText
          mentions={tagged_user_data}
          navigation={navigation}
          style={textStyle('large-regular-black')}
          text={review_text}
        />
      </Touchable>
    );
  }
  if (!ownItem) return null;

  // A group post is handed to the parent as a whole record, and any other post opens the edit page
  // directly. Without `onEditGroupPagePressed`, pressing the prompt on a group post does nothing.
  const edit = () =>
    isInGroup(props)
      ? props.onEditGroupPagePressed?.(post)
      : AppManager.gotoPage(
          navigablePages.EditFeedPost,
          { feedPostDetails: post },
          false,
          navigation,
        );
  return (
    <PressArea onPress={edit} style={styles.prompt}>
      <Text style={styles.promptText}>Want to share what you thought?</Text>
    </PressArea>
  );
}

const { borderRadius, fullWidth, halfPadding, padding } = CorValues;

/**
 * The margin takes a fifth of `fullWidth`, so 80 of 400, and the body fills the rest. The body's
 * `gap` applies between parts that are drawn, so a part that returns null leaves no hole.
 */
const styles = StyleSheet.create({
  card: {
    borderBottomColor: colours.iconGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    paddingBottom: 4,
    paddingRight: padding,
  },
  margin: { alignItems: 'center', width: 0.2 * fullWidth },
  body: { flex: 1, gap: halfPadding },
  prompt: { backgroundColor: colours.headerGrey, borderRadius, padding: 12 },
  promptText: { ...textStyle('large-bold-linkBlue'), textDecorationLine: 'underline' },
});
