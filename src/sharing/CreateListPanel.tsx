import { useRef } from 'react';
import { navigablePages } from '@/core/constants/places';
import { type NavigationHandle, openPage } from '@/core/navigation';
import { sendOnce } from '@/core/requests/sendOnce';
import { getPlaylistFromCache } from '@/server/caches/readers';
import {
  addPlaylist,
  addPlaylistItemToPlaylist,
  playlistFinder,
} from '@/server/commands/playlists';
import { awaitPlaylistChange } from '@/state/playlists/playlistRequests';
import { useSending } from '@/ui_kit/buttons/useSending';
import type { Naming, NamingFields } from '@/ui_kit/fields/NameAndDescription';
import { CreateForm } from '@/ui_kit/frames/CreateForm';

export const listFields = {
  name: {
    title: 'Name your list',
    maxLength: 30,
    showCount: true,
    missing: 'Please name your list',
  },
  description: {
    title: 'Description',
    maxLength: 120,
    autoCorrect: true,
    missing: 'Please describe your list',
  },
} satisfies NamingFields;

interface Props {
  /** The episode or show to add to the new list. */
  episodeID?: number | null;
  podcastID?: number | null;
  navigation: NavigationHandle;
  /** Called on Cancel, and when the list has been created and its page opens. */
  listPopUpClosed: (isCreated: boolean) => void;
  /** Called after each create request, whether or not it succeeded. */
  refreshList?: () => void;
}

/** The form that creates a list and opens its page. Render it inside a `BottomSheet`. */
export function CreateListPanel(props: Props) {
  const { episodeID, podcastID, navigation, listPopUpClosed, refreshList } = props;
  const { isSending, send, reset } = useSending();
  const withdraw = useRef(() => {});

  const create = async ({ name, description }: Naming) => {
    let isWithdrawn = false;
    withdraw.current = () => {
      isWithdrawn = true;
    };
    const ask = () => {
      // Cancel may come while a list whose response was lost is still being looked for.
      if (isWithdrawn) return Promise.resolve({ ok: false, isUnsent: true } as const);
      const request = addPlaylist.ask(name, description);
      withdraw.current = request.withdraw;
      return request;
    };
    const outcome = await sendOnce(
      ['playlist', name, description],
      ask,
      playlistFinder(name, description),
    );
    if (outcome.ok) fill(outcome.body.playList_id, episodeID, podcastID);
    refreshList?.();
    return outcome;
  };
  const open = (playlistID: number) => {
    listPopUpClosed(true);
    openPage(navigablePages.listDetails, { playlistID }, navigation);
  };

  const cancel = () => {
    // A list that has already been requested is created, but its page doesn't open any more.
    reset();
    withdraw.current();
    listPopUpClosed(false);
  };

  return (
    <CreateForm
      fields={listFields}
      heading="Create List"
      isSending={isSending}
      onCancel={cancel}
      onCreate={(naming) =>
        send(() => create(naming), {
          onSent: ({ body }) => open(body.playList_id),
          failure: 'The list could not be created.',
        })
      }
    />
  );
}

function fill(playlistID: number, episodeID?: number | null, podcastID?: number | null): void {
  const episodeIDs = episodeID ? [episodeID] : null;
  const podcastIDs = podcastID ? [podcastID] : null;
  const sent = addPlaylistItemToPlaylist(playlistID, episodeIDs, podcastIDs);
  // Without an item, a rejection loses nothing and needn't be reported.
  if (episodeID || podcastID) awaitPlaylistChange(playlistID, sent);
  getPlaylistFromCache([playlistID], 1);
}
