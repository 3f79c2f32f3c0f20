import { useEffect, useEffectEvent } from 'react';
import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, searchPageModes } from '@/core/constants/places';
import {
  nonBranchLinkIdentifiers,
  shareLinkFeatures,
  shareLinkTypeField,
} from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import type { DeepLinkData } from '@/server/caches/records';
import { putSlice } from '@/server/caches/slices';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import { afterSocketJoined } from './afterSocketJoined';
import { selectHomeTab } from './selectHomeTab';

const { importURL } = nonBranchLinkIdentifiers;

/** Matches the redirect URL of the Facebook sign-in. */
const facebookLink = /^fb\d+:/;

/** Milliseconds to wait after connecting, so that the connection's first requests go first. */
const delay = 800;

/** Handles an opened link's data other than a shared item: a show to import, or an invitation. */
export function useLinkData(
  navigation: NavigationHandle,
  onImport: (directoryLink: string) => void,
): void {
  const stored = useSelector(({ branchIODataCache }) => branchIODataCache);

  const checkBranchLinkData = useEffectEvent((link: DeepLinkData) => {
    putSlice('branchIODataCache', null);
    const appLink = link['+non_branch_link'];
    const feature = link[shareLinkTypeField] || link['~feature'];
    if (typeof appLink === 'string') {
      if (appLink.includes(importURL)) onImport(appLink.replace(importURL, ''));
    } else if (feature === shareLinkFeatures.inviteFriends) {
      showPeopleSearch(navigation, link);
    }
  });

  useEffect(() => {
    if (!stored || facebookLink.test(String(stored['+non_branch_link']))) return;
    return afterSocketJoined(delay, () => checkBranchLinkData(stored));
  }, [stored]);
}

/** An invitation may also share an item. That item's page is open by now, and must stay on top. */
function showPeopleSearch(navigation: NavigationHandle, link: DeepLinkData): void {
  if (link.custom_object) {
    selectHomeTab(navigation, homePageTabs.search);
    dispatch(setHomeSearchMode(searchPageModes.people));
  } else {
    openSearchTab(navigation, searchPageModes.people);
  }
}
