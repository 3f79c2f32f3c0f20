import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { uncoverPages } from '@/core/navigation/uncover';
import { latestRequest } from '@/core/requests/latestRequest';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';
import { isWriting } from '@/platform/keyboard';
import type { ImportPodcastInfo } from '@/server/commands/shows';
import * as APIManager from '@/services/APIManager';
import { ImportPodcastPopUp } from './ImportPodcastPopUp';
import { useLinkData } from './useLinkData';
import { usePressedNotifications } from './usePressedNotifications';
import { useShareLinks } from './useShareLinks';

const latestImport = latestRequest();

/** Handles opened links and pressed notifications. Renders only the pop-up for an import link. */
export function LinkAndPushHandler({ navigation }: { navigation: NavigationHandle }) {
  const [importInfo, setImportInfo] = useState<ImportPodcastInfo | null>(null);

  const importFrom = async (directoryLink: string) => {
    const isLatest = latestImport();
    const reportFailure = failureReporter(failureToast('The link could not be opened.'));
    const outcome = await APIManager.getPodcastOrEpisodeFromItunesLink.ask(directoryLink);
    if (!outcome.ok) reportFailure();
    if (!outcome.ok || !isLatest()) return;
    setImportInfo(outcome.body.podcast_info);
    // The pop-up renders in the home shell, so close everything that covers the shell. But a page on
    // which the user is writing would lose the text, so there the pop-up waits for their return.
    if (navigation.isFocused?.() === false && isWriting()) return;
    uncoverPages();
    navigation.dispatch(StackActions.popTo(navigablePages.tabController));
  };

  useShareLinks(navigation);
  useLinkData(navigation, importFrom);
  usePressedNotifications(navigation);

  return importInfo && <ImportPodcastPopUp info={importInfo} onClose={() => setImportInfo(null)} />;
}
