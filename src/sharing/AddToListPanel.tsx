/*
 * Shows the user's lists and adds the episode or show to the one they pick. The typed text becomes
 * a debounced search term, which decides whether the rows come from a title search or from the
 * user's own lists. Each row is a radio button whose press stores its id here, and the footer
 * sends that id together with the item's. The footer's other button leaves for the form that
 * creates a list, and a changed `createdCount` brings the new list in afterwards.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import {
  addPlaylistItemToPlaylist,
  getPlaylistIDs,
  searchPlaylistByTitle,
} from '@/server/commands/playlists';
import { awaitPlaylistChange } from '@/state/playlists/playlistRequests';
import { TwoButtonFooter } from '@/ui_kit/buttons/TwoButtonFooter';
import { SearchField } from '@/ui_kit/fields/SearchField';
import { useSearchText } from '@/ui_kit/fields/useSearchText';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { largeIcons } from '@/ui_kit/images/sharedPictures';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowPlaceholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useGrowingRecords } from '@/ui_kit/loading/useGrowingRecords';
import { ListSearchRow } from './ListSearchRow';
import { PanelHeading } from './PanelHeading';
import { shareIcons } from './shareIcons';

interface Props {
  episodeID?: number | null;
  podcastID?: number | null;
  /** Reloads the lists when it changes: a list may be created even after its form was cancelled. */
  createdCount: number;
  createNewListPressed: () => void;
  /**
   * Called on each press of the add button, even when no list is selected. `ShareMenu` closes the
   * whole menu here.
   */
  addToListPressed: () => void;
  backButtonEvent: () => void;
}

const pageSize = 50;
/** The search debounce, in milliseconds. */
const debounceTime = 500;

/** The share menu's page for adding the episode or show to one of the user's lists. */
export function AddToListPanel(props: Props) {
  const { episodeID, podcastID, createdCount } = props;
  const { createNewListPressed, addToListPressed, backButtonEvent } = props;
  // Null until a row is pressed. A new search doesn't clear it, so the choice survives changes to
  // the rows.
  const [selectedPlaylistID, setSelectedPlaylistID] = useState<number | null>(null);
  const { text, term, changeText } = useSearchText(debounceTime, { keepsBlanks: true });
  // The rows depend on the term and on `createdCount`. They grow in steps of 50; during a search
  // 50 is also the limit, while the plain list is given none.
  const lists = useGrowingRecords('playlistsDataCache', {
    of: [term, createdCount],
    step: pageSize,
    rowLimit: term ? pageSize : undefined,
    ask: (count) =>
      term ? searchPlaylistByTitle.ask(term, count) : getPlaylistIDs.ask(undefined, count),
    idsOf: (answer) => answer.playlist_ids,
  });

  // Closes the menu first and doesn't wait for the server. The pending request is therefore handed
  // to `awaitPlaylistChange` and not tracked in this component's state.
  const add = () => {
    addToListPressed();
    // Without a selection, the button only closes the menu and nothing is sent.
    if (selectedPlaylistID === null) return;
    // An id that is null, undefined or 0 is left out. With episode 7 and no podcast, the call gets
    // `[7]` and `undefined`.
    const sent = addPlaylistItemToPlaylist(
      selectedPlaylistID,
      episodeID ? [episodeID] : undefined,
      podcastID ? [podcastID] : undefined,
    );
    awaitPlaylistChange(selectedPlaylistID, sent);
  };

  return (
    <>
      <PanelHeading
        exit={{ label: 'Back to the share menu', icon: cross, onPress: backButtonEvent }}
        icon={<ScaledIcon source={largeIcons.listAdd} />}
        title="Add to list"
      />
      <SearchField
        font="regular-light-headingBlack"
        maxLength={100}
        placeholder="Search lists"
        search={{ text, changeText }}
        style={styles.search}
      />
      <View aria-label="Your lists" role="radiogroup" style={styles.lists}>
        <RowList
          loadStatus={lists}
          empty={
            <EmptyState
              heading={term ? 'No lists found.' : 'You don’t have any lists yet.'}
              imageSource={shareIcons.list}
              isQuiet
            />
          }
          failure="Your lists could not be loaded."
          keyOf={({ id }) => id}
          placeholder={<RowPlaceholders count={3} size={64} />}
          renderRow={(list) => (
            <ListSearchRow
              list={list}
              listSearchItemPressed={setSelectedPlaylistID}
              selected={list.id === selectedPlaylistID}
            />
          )}
          rows={lists.rows}
        />
      </View>
      <TwoButtonFooter
        cancelTitle="Create new list"
        createTitle="Add to list"
        onCancel={createNewListPressed}
        onCreate={add}
        style={styles.foot}
      />
    </>
  );
}

/**
 * Declared below the component, which is fine because it is read only while rendering, after the
 * module has loaded.
 */
const cross = <ScaledIcon size={0.6} source={images['final-images/cross-icon-headingblack.png']} />;

const styles = StyleSheet.create({
  search: { marginBottom: CorValues.halfPadding, marginHorizontal: CorValues.padding },
  lists: { flex: 1 },
  foot: { padding: CorValues.padding },
});
