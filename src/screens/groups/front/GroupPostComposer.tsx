import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { isRefusal } from '@/core/requests/RequestResult';
import { dispatch, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { outdatePosts } from '@/state/feed/changesElsewhere';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { useSending } from '@/ui_kit/buttons/useSending';
import { AppImage } from '@/ui_kit/images/AppImage';
import { images } from '@/ui_kit/images/images';
import { MentionSuggestionList } from '@/ui_kit/mentions/MentionSuggestionList';
import { MentionTextInput } from '@/ui_kit/mentions/MentionTextInput';
import { usePostBox, type WireText } from '@/ui_kit/mentions/useMentionDraft';
import { ProfilePicture } from '@/ui_kit/people/ProfilePicture';
import { AttachmentPreview } from './AttachmentPreview';
import type { Attachment } from './useAttachment';

interface Props {
  groupID: number;
  attachment: Attachment;
  navigation: NavigationHandle;
  /** Called when the server rejects a post: the user may no longer be a member. */
  onRefused: () => void;
}

/** The input for posting to a group. If sending fails, the text and the attachment are restored. */
export function GroupPostComposer({ groupID, attachment, navigation, onRefused }: Props) {
  const draft = usePostBox(`post to group ${groupID}`, { keepUsers: true, keepsDraft: true });
  const { isSending, send } = useSending();
  const { item, remove: removeAttachment } = attachment;
  const ownPicture = useSelector(({ userProfileData }) => userProfileData?.profile_url);

  const sendPost = async (written: WireText) => {
    const { commentText: text, taggedUsers } = written.asList();
    const mentions = written.asListWithNames().taggedUsers;
    const { itemID: linkedID, itemType: linkedType } = item;
    const onSuccess = () => dispatch(outdatePosts('particular_group', groupID));
    const reply = await dispatch(
      createFeedItem({
        linkedID,
        linkedType,
        text,
        taggedUsers,
        mentions,
        stars: 0,
        groupID,
        onSuccess,
      }),
    );
    if (isRefusal(reply)) onRefused();
    return reply;
  };
  const post = () => {
    if (draft.isBlank && !item.itemID) draft.clear({ keepUsers: true });
    else send(() => attachment.clearAndSend(() => draft.clearAndSend(sendPost)));
  };

  return (
    <View style={styles.composer}>
      <View style={styles.line}>
        <ProfilePicture
          size={45}
          source={AppManager.getImageURI(ownPicture)}
          fallback={images['final-images/profile_icon.png']}
        />
        <MentionTextInput
          {...draft.input}
          inputStyle={textStyle('medium-regular-headingBlack')}
          placeholder="Say something to the group"
          style={styles.box}
        />
      </View>
      <MentionSuggestionList
        {...draft.suggestions}
        searchResultsHeight={CorValues.fullHeight}
        style={styles.suggestions}
      />
      {item.itemID ? <AttachmentPreview {...item} onRemove={removeAttachment} /> : null}
      <View style={styles.actions}>
        <PressArea
          onPress={() =>
            AppManager.gotoPage(navigablePages.listAdd, { isFromGroup: true }, false, navigation)
          }
          style={styles.action}
        >
          <AppImage
            resizeMode="contain"
            source={images['final-images/episodes-unselected.png']}
            style={styles.icon}
          />
          <Text style={textStyle('regular-semiBold-textBlack')}>Add an Episode or Show</Text>
        </PressArea>
        <PressArea
          aria-busy={isSending}
          hitSlop={{ left: 16, right: 16 }}
          onPress={post}
          style={[styles.action, isSending && styles.busy]}
        >
          <Text style={textStyle('regular-semiBold-linkBlue')}>Post</Text>
        </PressArea>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  composer: {
    borderBottomColor: colours.backgroundGrey,
    borderBottomWidth: 2,
    paddingHorizontal: CorValues.padding,
    paddingTop: 20,
  },
  line: { alignItems: 'flex-start', flexDirection: 'row', gap: 10 },
  box: { flex: 1, maxHeight: 124, minHeight: 45 },
  suggestions: { marginTop: 20 },
  actions: { flexDirection: 'row', justifyContent: 'space-between', marginVertical: 6 },
  action: { alignItems: 'center', flexDirection: 'row', gap: 8, minHeight: 44 },
  icon: { height: 15, width: 15 },
  busy: { opacity: 0.4 },
});
