import { useEffect, useEffectEvent } from 'react';
import { searchPageModes } from '@/core/constants/places';
import {
  nonBranchLinkIdentifiers,
  shareLinkFeatures,
  shareLinkTypeField,
} from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { openSearchTab } from '@/core/navigation/homeTabs';
import { dispatch, useSelector } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import type { DeepLinkData } from '@/server/caches/records';
import { onceJoined } from './onceJoined';

const { importURL } = nonBranchLinkIdentifiers;

/** By such a link the sign-in with Facebook comes back. */
const facebookLink = /^fb\d+:/;

/** Milliseconds that the first requests of a connection have to themselves. */
const delay = 800;

/** Acts on what an opened link carries besides a shared item: a show to import, or an invitation. */
export function useLinkData(
  navigation: NavigationHandle,
  onImport: (directoryLink: string) => void,
): void {
  const stored = useSelector(({ branchIODataCache }) => branchIODataCache);

  const checkBranchLinkData = useEffectEvent((link: DeepLinkData) => {
    dispatch(DataCacheActions.branchIODataCacheUpdated(null));
    const appLink = link['+non_branch_link'];
    const feature = link[shareLinkTypeField] || link['~feature'];
    if (typeof appLink === 'string') {
      if (appLink.includes(importURL)) onImport(appLink.replace(importURL, ''));
    } else if (feature === shareLinkFeatures.inviteFriends) {
      openSearchTab(navigation, searchPageModes.people);
    }
  });

  useEffect(() => {
    if (!stored || facebookLink.test(String(stored['+non_branch_link']))) return;
    return onceJoined(delay, () => checkBranchLinkData(stored));
  }, [stored]);
}
