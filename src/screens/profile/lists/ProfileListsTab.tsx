import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import * as AppManager from '@/services/AppManager';
import { ShareMenu } from '@/sharing/ShareMenu';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { NoCards, ProfileList } from '../ProfileList';
import type { ViewProps } from '../views';
import { PlaylistRowCard, PlaylistRowCardPlaceholder } from './PlaylistRowCard';
import { useLists } from './useLists';

interface Props extends ViewProps {
  onCreate: () => void;
}

/**
 * The playlists that a user has created. Private playlists appear only on the user's own profile.
 */
export function ProfileListsTab(props: Props) {
  const { userID, isOwnAccount, navigation, onCreate, ...scrolling } = props;
  const { rows, reload, ...loadStatus } = useLists(userID, isOwnAccount);
  const [sharePlaylistID, setSharePlaylistID] = useState<number>();

  const open = (playlistID: number) =>
    AppManager.gotoPage(
      navigablePages.listDetails,
      { playlistID, refreshList: reload },
      false,
      navigation,
    );

  const noLists = isOwnAccount ? (
    <NoCards
      create={{ title: 'Create new list', onPress: onCreate }}
      heading="You don't have any lists yet."
      picture={sharedPictures.noList}
    />
  ) : (
    <NoCards heading="They don't have any lists yet." picture={sharedPictures.noList} />
  );

  return (
    <>
      <ProfileList
        {...scrolling}
        loadStatus={loadStatus}
        empty={noLists}
        failure="The lists could not be loaded."
        keyOf={({ id }) => id}
        morePlaceholder={placeholder}
        // Pull-to-refresh loads the next page, because that request also refetches all earlier
        // pages.
        onRefresh={loadStatus.loadMore}
        placeholder={placeholder}
        renderRow={(list) => (
          <PlaylistRowCard list={list} onOpen={open} onShare={setSharePlaylistID} />
        )}
        rows={rows}
      />
      <ShareMenu
        navigation={navigation}
        playlistID={sharePlaylistID}
        sharePopUpClosed={() => setSharePlaylistID(undefined)}
      />
    </>
  );
}

const placeholder = (
  <Placeholders count={5}>
    <PlaylistRowCardPlaceholder />
  </Placeholders>
);
