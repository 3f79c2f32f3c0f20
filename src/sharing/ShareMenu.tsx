/*
 * Turns the id props into one item and shows the share menu's pages for it in a sheet. `ShareMenu`
 * decides which item is shown and whether the sheet is visible, while `Pages` holds the current
 * page and moves between the entries, the choice of a list and the form for a new one. Closing
 * goes through the caller: `sharePopUpClosed` has to clear the id, which makes `item` undefined
 * and hides the sheet.
 */
import { useEffect, useState } from 'react';
import { sharePopUpCloseEvents } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import type { ID } from '@/core/records/ids';
import { analytics } from '@/platform/analytics';
import { device } from '@/platform/device';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { keyOfItem } from '@/server/caches/useCachedItems';
import { getExistingReview } from '@/server/commands/episodes';
import { BottomSheet, stayOpen } from '@/ui_kit/frames/BottomSheet';
import { AddToListPanel } from './AddToListPanel';
import { CreateListPanel } from './CreateListPanel';
import { type CloseReason, idsOf, itemOf } from './menuItem';
import { PreparingDialog } from './PreparingDialog';
import { ShareEntries } from './ShareEntries';

interface Props {
  episodeID?: ID | null;
  podcastID?: ID | null;
  playlistID?: ID | null;
  navigation: NavigationHandle;
  /** The caller must clear the id here, which closes the menu. */
  sharePopUpClosed: (reason?: CloseReason) => void;
}

/** The sheet with all ways to share an episode, a show or a list. It is open while an id is set. */
export function ShareMenu(props: Props) {
  const { navigation, sharePopUpClosed } = props;
  const item = itemOf(props);
  // Without an item, the sheet still shows the last one while it slides out.
  const [shown, setShown] = useState(item);
  // Setting state while rendering makes React render again at once with the new item. The keys are
  // compared because `itemOf` builds a new object each time; comparing the objects themselves
  // would never settle.
  if (item && (!shown || keyOfItem(item) !== keyOfItem(shown))) setShown(item);
  // Nothing is mounted until an id has been set for the first time.
  if (!shown) return null;

  return (
    <BottomSheet
      aria-label="Share Menu"
      isFull
      // Android's back button does nothing here; Escape closes the menu.
      onBack={device.system === 'android' ? stayOpen : undefined}
      onClose={() => sharePopUpClosed(sharePopUpCloseEvents.user)}
      visible={item !== undefined}
    >
      <Pages close={sharePopUpClosed} item={shown} key={keyOfItem(shown)} navigation={navigation} />
      <PreparingDialog />
    </BottomSheet>
  );
}

interface PagesProps {
  item: IdTypePair;
  navigation: NavigationHandle;
  close: Props['sharePopUpClosed'];
}

/**
 * Keyed by item in `ShareMenu`, so a different item starts again on the first page with a count of
 * 0.
 */
function Pages({ item, navigation, close }: PagesProps) {
  const [activePage, setActivePage] = useState<'share' | 'addToList' | 'createList'>('share');
  // Kept here because `AddToListPanel` is unmounted while the form is open and couldn't count the
  // requests itself.
  const [createdCount, setCreatedCount] = useState(0);
  const { id, type } = item;
  // Both are null for a playlist, but `ShareEntries` offers "Add to list" only for other items, so
  // the two list pages are reached with one of them set.
  const { episodeID, podcastID } = idsOf(item);

  // Depends on the id and type, so switching pages doesn't log another opening.
  useEffect(() => {
    analytics.logEvent('Share Menu Open', { share_type: type, share_id: String(id) });
    getExistingReview(id, type);
  }, [id, type]);

  switch (activePage) {
    case 'share':
      return (
        <ShareEntries
          close={close}
          item={item}
          navigation={navigation}
          onAddToList={() => setActivePage('addToList')}
        />
      );
    case 'addToList':
      return (
        <AddToListPanel
          addToListPressed={() => close(sharePopUpCloseEvents.user)}
          backButtonEvent={() => setActivePage('share')}
          createdCount={createdCount}
          createNewListPressed={() => setActivePage('createList')}
          episodeID={episodeID}
          podcastID={podcastID}
        />
      );
    // Creating a list closes the whole menu, since the list's own page opens. Cancel returns to
    // the choice of lists.
    case 'createList':
      return (
        <CreateListPanel
          episodeID={episodeID}
          listPopUpClosed={(isCreated) =>
            isCreated ? close(sharePopUpCloseEvents.user) : setActivePage('addToList')
          }
          navigation={navigation}
          podcastID={podcastID}
          refreshList={() => setCreatedCount((count) => count + 1)}
        />
      );
  }
}
