import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { ImportPodcastInfo } from '@/server/commands/shows';
import * as APIManager from '@/services/APIManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { ImportPodcastPopUp } from './ImportPodcastPopUp';
import { useLinkData } from './useLinkData';
import { usePressedNotifications } from './usePressedNotifications';
import { useShareLinks } from './useShareLinks';

/** Acts on opened links and pressed notifications. All that it draws is the pop-up of an import link. */
export function OutsideInput({ navigation }: { navigation: NavigationHandle }) {
  const [importInfo, setImportInfo] = useState<ImportPodcastInfo | null>(null);
  const { send, forget } = useSending();

  const importFrom = (directoryLink: string) => {
    forget();
    send(() => APIManager.getPodcastOrEpisodeFromItunesLink.ask(directoryLink), {
      onSent: ({ body }) => {
        setImportInfo(body.podcast_info);
        // Under other pages nobody would see it.
        navigation.dispatch(StackActions.popTo(navigablePages.tabController));
      },
    });
  };

  useShareLinks(navigation);
  useLinkData(navigation, importFrom);
  usePressedNotifications(navigation);

  return importInfo && <ImportPodcastPopUp info={importInfo} onClose={() => setImportInfo(null)} />;
}
