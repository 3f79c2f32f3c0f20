import { ActivityIndicator, type ImageRequireSource, StyleSheet, View } from 'react-native';
import { dispatch } from '@/core/store';
import { AreFieldsLocked, Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { launchPlayer } from '@/player/launch';
import type { PlaylistRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { listFields } from '@/sharing/CreateListPanel';
import { setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { setPlaylistDetails } from '@/state/playlists/PlaylistActionCreators';
import { listSlot } from '@/state/slots';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { useSending } from '@/ui_kit/buttons/useSending';
import {
  NameAndDescription,
  type Naming,
  showMissing,
  useNameAndDescription,
} from '@/ui_kit/fields/NameAndDescription';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { Pending } from '@/ui_kit/loading/Pending';
import type { PageProps } from '../page';
import { ItemList } from './ItemList';
import { removeItem, rowOf } from './items';
import { ListHeaderBar } from './ListHeaderBar';
import { ListItemRow } from './ListItemRow';
import { listFailure, useListItems, useOpenList } from './useOpenList';

type Props = PageProps<'ListEditPage'>;

const titleImage: ImageRequireSource = require('../../../final-assets/images/edit-list.png');
const bar = { title: 'Edit List', titleImage };

const fields = {
  ...listFields,
  name: { ...listFields.name, maxLength: 50, showCount: false, listTitle: true },
};

/** Lets the owner rename a list, remove its items, or delete it. */
export function ListEditPage(page: Props) {
  const { record: list, ...loadStatus } = useOpenList(page.route.params.playlistID);
  return (
    <PageContainer>
      {list ? (
        <Editor {...page} list={list} />
      ) : (
        <>
          <ListHeaderBar {...bar} navigation={page.navigation} />
          <Pending loadStatus={loadStatus} failure={listFailure} />
        </>
      )}
    </PageContainer>
  );
}

function Editor({ list, navigation, route }: Props & { list: PlaylistRecord }) {
  const { playlistID, refreshList } = route.params;
  const form = useNameAndDescription({ name: list.title, description: list.description });
  const items = useListItems(playlistID, 'stored');
  const saving = useSending();
  const deleting = useSending();

  /**
   * Refreshes the feeds and the caller's list after a successful change, even if this page has
   * closed.
   */
  const announce = async (change: Promise<{ ok: boolean }>) => {
    if (!(await change).ok) return { ok: false } as const;
    dispatch(setRefreshTrigger(true, null));
    refreshList?.();
    return { ok: true } as const;
  };
  const saveButtonPressed = () => {
    const naming = form.check();
    if (!naming) {
      showMissing('List');
      return;
    }
    const goBack = () => AppManager.goBackPage(1, navigation);
    const edited = (field: keyof Naming) =>
      form.edits[field] === undefined ? null : naming[field];
    const [name, description] = [edited('name'), edited('description')];
    if (name === null && description === null) {
      goBack();
      return;
    }
    const update = () => APIManager.updatePlaylist(playlistID, name, description, null);
    saving.send(() => announce(APIManager.awaitPlaylistChange(playlistID, update())), {
      onSent: goBack,
    });
  };
  const deleteList = async () => {
    const result = await announce(APIManager.deletePlaylist(playlistID));
    if (!result.ok) return result;
    AppManager.goBackPage(2, navigation);
    // The user may have gone back to the list's page meanwhile, which must see that the list is
    // gone.
    dispatch(listSlot.to(playlistID, setPlaylistDetails(null)));
    return result;
  };
  const deleteListButtonPressed = () =>
    deleting.send(deleteList, { failure: 'The list could not be deleted.' });

  return (
    <>
      <ListHeaderBar
        {...bar}
        navigation={navigation}
        rightAction={saveButtonPressed}
        rightLabel="Save"
      >
        {saving.isSending ? (
          <ActivityIndicator color={colours.linkBlue} />
        ) : (
          <Text style={textStyle('extraLarge-semiBold-linkBlue')}>Save</Text>
        )}
      </ListHeaderBar>
      <View style={styles.list}>
        <ItemList
          hasFields
          header={
            <AreFieldsLocked value={saving.isSending}>
              <NameAndDescription fields={fields} form={form} style={styles.fields} />
            </AreFieldsLocked>
          }
          items={items}
          renderRow={(item) => (
            <ListItemRow
              {...rowOf(item)}
              actionButtonPressed={() => removeItem(playlistID, item)}
              actionButtonType="delete"
              playEpisodePressed={() => dispatch(launchPlayer(item.id))}
            />
          )}
        />
      </View>
      <ContinueButton
        buttonText="Delete list"
        canContinue
        darkMode={false}
        loading={deleting.isSending}
        onNext={deleteListButtonPressed}
        style={styles.foot}
      />
    </>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  fields: { padding: CorValues.padding },
  foot: { padding: CorValues.padding, paddingTop: CorValues.halfPadding },
});
