import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { colours } from '@/core/theme';
import { playListFrom, playListItems } from '@/player/playList';
import type { IdTypePair, PlaylistRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';
import { idsOf } from '@/sharing/menuItem';
import { ShareMenu } from '@/sharing/ShareMenu';
import { listSlot } from '@/state/slots';
import { useOwnID } from '@/state/user/useOwnID';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { images } from '@/ui_kit/images/images';
import { Pending } from '@/ui_kit/loading/Pending';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { ItemList, ItemPlaceholders } from './ItemList';
import { openItem, rowOf } from './items';
import { ListenedEpisodesPanel, type ListenedHandle } from './ListenedEpisodesPanel';
import { ListHead, ListHeadPlaceholder, Separator } from './ListHead';
import { ListItemRow } from './ListItemRow';
import { showItemMenu, showListMenu, showOwnItemMenu, togglePrivacy } from './listMenus';
import { listFailure, useListItems, useOpenList } from './useOpenList';

/** A list of episodes and shows. Anyone can play it; only its owner can add to it and edit it. */
export function ListDetailsPage({ navigation, route: { params } }: PageProps<'ListDetailsPage'>) {
  const { playlistID, refreshList } = params;
  const { record: list, ...loadStatus } = useOpenList(playlistID);
  const ownID = useOwnID();
  const isOwn = ownID !== undefined && list?.user_data?.id === ownID;
  const [shared, setShared] = useState<IdTypePair>();

  const goBack = () => {
    AppManager.goBackPage(1, navigation);
    refreshList?.();
  };
  const openMenu = () => {
    if (!list) return;
    showListMenu(list, isOwn, {
      edit: () => AppManager.gotoPage(navigablePages.listEdit, params, false, navigation),
      togglePrivacy: () => togglePrivacy(list),
      share: () => setShared({ type: 'playlist', id: playlistID }),
    });
  };

  return (
    <PageContainer>
      <PageHeader
        headerBgColour={colours.white}
        onBack={goBack}
        rightAction={openMenu}
        rightImage={images['final-images/sub-menu-icon.png']}
        rightLabel="List options"
      />
      <View style={styles.body}>
        {list ? (
          <Content isOwn={isOwn} list={list} navigation={navigation} share={setShared} />
        ) : (
          <Pending loadStatus={loadStatus} failure={listFailure} placeholder={placeholder} />
        )}
      </View>
      <ShareMenu
        {...(shared && idsOf(shared))}
        navigation={navigation}
        sharePopUpClosed={() => setShared(undefined)}
      />
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

interface ContentProps {
  list: PlaylistRecord;
  isOwn: boolean;
  navigation: NavigationHandle;
  share: (item: IdTypePair) => void;
}

function Content({ list, isOwn, navigation, share }: ContentProps) {
  const playlistID = list.id;
  const items = useListItems(playlistID, 'newestFirst');
  const listened = useRef<ListenedHandle>(null);
  const add = () => AppManager.gotoPage(navigablePages.listAdd, { playlistID }, false, navigation);

  return (
    <ItemList
      footer={
        // No footer until all items have loaded: more items would push it down while the user
        // reaches for it.
        items.loadMore ? undefined : (
          <>
            <Separator />
            {isOwn && (
              <ListenedEpisodesPanel
                navigation={navigation}
                playlistID={playlistID}
                ref={listened}
              />
            )}
          </>
        )
      }
      header={
        <ListHead
          list={list}
          onAdd={isOwn ? add : undefined}
          onPlay={() =>
            playListItems(playlistID, listSlot.seenBy(playlistID).playlists.playlistItemIDs)
          }
          onShare={() => share({ type: 'playlist', id: playlistID })}
        />
      }
      items={items}
      onScrollHandler={(event) => listened.current?.scrolled(event)}
      renderRow={(item) => (
        <ListItemRow
          {...rowOf(item)}
          actionButtonPressed={() =>
            isOwn ? showOwnItemMenu(playlistID, item) : showItemMenu(item, share)
          }
          listItemPressed={() => openItem(item, navigation)}
          playEpisodePressed={() => playListFrom(playlistID, item.id)}
        />
      )}
    />
  );
}

const placeholder = (
  <>
    <ListHeadPlaceholder />
    <ItemPlaceholders />
  </>
);

const styles = StyleSheet.create({ body: { flex: 1, overflow: 'hidden' } });
