import { useRef, useState } from 'react';
import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { dispatch, useSelector } from '@/core/store';
import { containsTyped } from '@/core/text/names';
import { CorValues, colours } from '@/core/theme';
import { AboveKeyboard } from '@/platform/keyboard';
import * as AppManager from '@/services/AppManager';
import { idsOf, itemOf } from '@/sharing/menuItem';
import { getUserGroupMembership } from '@/state/groups/GroupsActionCreators';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { badge } from '@/ui_kit/CommonStyles';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { clearOfFoot, FloatingFoot } from '@/ui_kit/frames/FloatingFoot';
import { GroupRow, GroupRowPlaceholder } from '@/ui_kit/groups/GroupRow';
import { AppImage } from '@/ui_kit/images/AppImage';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import type { ListHandle } from '@/ui_kit/lists/LoadMoreList';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useRequest } from '@/ui_kit/loading/useRequest';
import type { PageProps } from '../page';
import { ComposeFrame } from './ComposeFrame';

const tick: ImageRequireSource = require('../../../final-assets/images/share-popup/blue-select-tick.png');

/** Lets the user choose which of their groups to post to. */
export function GroupSearchToPostPage({
  navigation,
  route: { params },
}: PageProps<'GroupSearchToPostPage'>) {
  const groups = useSelector((state) => state.groups.userGroupMembership);
  const loadStatus = useRequest(null, () => dispatch(getUserGroupMembership()));
  const list = useRef<ListHandle>(null);
  const [text, setText] = useState('');
  const changeText = (typed: string) => {
    setText(typed);
    list.current?.scrollTo(0, false);
  };
  const [chosenID, setChosenID] = useState<number | null>(null);
  const choose = (id: number) => setChosenID((now) => (now === id ? null : id));

  const next = () => {
    const item = itemOf(params);
    if (chosenID === null || !item) {
      AppManager.showAlert('Please select at least one group to continue!');
      return;
    }
    const post = { ...idsOf(item), selectedItemID: chosenID };
    AppManager.gotoPage(navigablePages.GroupPostAddNote, post, false, navigation);
  };

  return (
    <ComposeFrame header="groupChoice" navigation={navigation}>
      <AboveKeyboard>
        <RowList
          loadStatus={loadStatus}
          empty={
            <EmptyState
              big
              imageBackgroundColour={colours.white}
              imageSource={sharedPictures.noGroups}
              subTitle={text ? 'No matching groups' : "You haven't joined or created a group yet"}
            />
          }
          failure="Your groups could not be loaded."
          header={
            <SearchField
              font="regular-light-headingBlack"
              maxLength={100}
              placeholder="Search for one of your groups"
              search={{ text, changeText }}
              style={styles.search}
            />
          }
          keyOf={({ group_id }) => group_id}
          listContainerStyles={clearOfFoot}
          placeholder={
            <Placeholders count={3}>
              <GroupRowPlaceholder look="choice" />
            </Placeholders>
          }
          ref={list}
          renderRow={(group) => {
            const isChosen = group.group_id === chosenID;
            return (
              <GroupRow group={group} isChosen={isChosen} look="choice" onPress={choose}>
                {isChosen ? (
                  <AppImage source={tick} style={styles.mark} />
                ) : (
                  <View style={[styles.mark, styles.ring]} />
                )}
              </GroupRow>
            );
          }}
          rows={groups.filter(({ name = '' }) => containsTyped(name, text))}
        />
        <FloatingFoot>
          <NextButton canContinue={chosenID !== null} onNext={next} />
        </FloatingFoot>
      </AboveKeyboard>
    </ComposeFrame>
  );
}

const styles = StyleSheet.create({
  search: { marginHorizontal: CorValues.padding, marginVertical: CorValues.halfPadding },
  mark: badge(24),
  ring: { borderColor: colours.iconGrey, borderWidth: 1 },
});
