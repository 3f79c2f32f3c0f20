import { useEffect, useEffectEvent } from 'react';
import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, searchPageModes } from '@/core/constants/places';
import { branchIODeeplinkTypes as kinds } from '@/core/constants/sharing';
import { type NavigationHandle, openPage } from '@/core/navigation';
import { type HomeTabIndex, openSearchTab, showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch, getState, useSelector } from '@/core/store';
import { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/store/session';
import { wasAcceptedAtSignUp } from '@/state/account/invitation';
import {
  clearDeepLinkingDetails,
  followMultipleUsers,
  joinMultipleGroups,
} from '@/state/account/OnboardingActionCreators';
import { type ItemKind, itemPages } from '../alerts/places';
import { selectHomeTab } from './selectHomeTab';

interface Shared {
  item: ItemKind;
  /** Takes the invitation that the link is too. */
  accept?: (id: number) => unknown;
}

const sharedItems = new Map<string, Shared>([
  [
    kinds.PROFILE,
    {
      item: 'user_profile',
      accept: (id) => id !== getLoggedInUserId() && dispatch(followMultipleUsers([id])),
    },
  ],
  [kinds.GROUP, { item: 'group', accept: (id) => dispatch(joinMultipleGroups([id])) }],
  [kinds.EPISODE, { item: 'episode' }],
  [kinds.PODCAST, { item: 'podcast' }],
  [kinds.PLAYLIST, { item: 'playlist' }],
]);

/** Follows the share link that opened the app, and each later one. */
export function useShareLinks(navigation: NavigationHandle): void {
  const link = useSelector(({ onBoarding: { deepLinkType, deepLinkID } }) =>
    deepLinkType ? `${deepLinkType} ${deepLinkID}` : null,
  );
  const follow = useEffectEvent(() => routeDeepLink(navigation));
  useEffect(() => {
    if (link) follow();
  }, [link]);
}

function routeDeepLink(navigation: NavigationHandle): void {
  const { deepLinkType: kind, deepLinkID: id } = getState().onBoarding;
  if (!kind) return;
  const select = (tab: HomeTabIndex) => {
    showHomeTab(navigation, tab);
    selectHomeTab(navigation, tab);
  };

  if (kind === kinds.MY_PROFILE_GROUPS) {
    // The details stay: they tell the tab to show its groups, and it clears them.
    select(homePageTabs.profile);
    return;
  }
  dispatch(clearDeepLinkingDetails());

  const shared = sharedItems.get(kind);
  if (shared) {
    // Anybody can write a link.
    if (/^\d{1,15}$/.test(String(id))) openShared(navigation, kind, shared, Number(id));
  } else if (kind === kinds.PEOPLESEARCH) {
    openSearchTab(navigation, searchPageModes.people);
  } else if (kind === kinds.SEARCH_PEOPLE || kind === kinds.SEARCH_GROUP) {
    select(homePageTabs.search);
    dispatch(setHomeSearchMode(searchPageModes[kind === kinds.SEARCH_GROUP ? 'groups' : 'people']));
  }
}

/** The page waits for the answer to the invitation: it would load the user as a stranger. */
async function openShared(
  navigation: NavigationHandle,
  kind: string,
  { item, accept }: Shared,
  id: number,
) {
  const user = getLoggedInUserAccessToken();
  if (accept && !(await wasAcceptedAtSignUp(kind, id))) await accept(id);
  if (user !== getLoggedInUserAccessToken()) return;
  itemPages[item]((name, params) => openPage(name, params, navigation), id);
}
