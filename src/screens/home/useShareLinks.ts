import { useEffect, useEffectEvent } from 'react';
import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, searchPageModes } from '@/core/constants/places';
import { branchIODeeplinkTypes as kinds } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { type HomeTabIndex, showHomeTab } from '@/core/navigation/homeTabs';
import { uncoverPages } from '@/core/navigation/uncover';
import { dispatch, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { acceptLink } from '@/state/account/invitation';
import { clearDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';
import { openSearchTab } from '@/state/discovery/openSearchTab';
import { type ItemKind, itemPages } from '../alerts/notificationTargets';
import { selectHomeTab } from './selectHomeTab';

const sharedItems = new Map<string, ItemKind>([
  [kinds.PROFILE, 'user_profile'],
  [kinds.GROUP, 'group'],
  [kinds.EPISODE, 'episode'],
  [kinds.PODCAST, 'podcast'],
  [kinds.PLAYLIST, 'playlist'],
]);

/** Follows the share link that opened the app, and each later one. */
export function useShareLinks(navigation: NavigationHandle): void {
  // Uses the rendered values: an effect of the Profile tab may clear the link in the store before
  // the effect below runs.
  const kind = useSelector(({ onBoarding }) => onBoarding.deepLinkType);
  const id = useSelector(({ onBoarding }) => String(onBoarding.deepLinkID));
  const follow = useEffectEvent((kind: string, id: string) => routeDeepLink(navigation, kind, id));
  useEffect(() => {
    if (kind) follow(kind, id);
  }, [kind, id]);
}

function routeDeepLink(navigation: NavigationHandle, kind: string, id: string): void {
  const select = (tab: HomeTabIndex) => {
    showHomeTab(navigation, tab);
    selectHomeTab(navigation, tab);
  };

  if (kind === kinds.MY_PROFILE_GROUPS) {
    // Leaves the link in the store: the Profile tab reads it to show its groups, then clears it.
    select(homePageTabs.profile);
    return;
  }
  dispatch(clearDeepLinkingDetails());

  const item = sharedItems.get(kind);
  if (item) {
    // The id comes from a URL, so it is untrusted.
    if (!/^\d{1,15}$/.test(id)) return;
    if (kind === kinds.PROFILE || kind === kinds.GROUP) acceptLink(kind, Number(id));
    uncoverPages();
    itemPages[item]((name, params) => AppManager.openPage(name, params, navigation), Number(id));
  } else if (kind === kinds.PEOPLESEARCH) {
    openSearchTab(navigation, searchPageModes.people);
  } else if (kind === kinds.SEARCH_PEOPLE || kind === kinds.SEARCH_GROUP) {
    select(homePageTabs.search);
    dispatch(setHomeSearchMode(searchPageModes[kind === kinds.SEARCH_GROUP ? 'groups' : 'people']));
  }
}
