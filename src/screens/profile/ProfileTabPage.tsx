import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { clearDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';
import { setListRefreshTrigger } from '@/state/playlists/PlaylistActionCreators';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { ProfileBody } from './ProfileBody';
import type { ViewName } from './views';

/** The user's own profile among the home tabs. */
export function ProfileTabPage({ navigation }: { navigation: NavigationHandle }) {
  const userID = useSelector(({ userProfileData }) => userProfileData?.id);
  const isLinkedToGroups = useSelector(
    ({ onBoarding }) => onBoarding.deepLinkType === branchIODeeplinkTypes.MY_PROFILE_GROUPS,
  );
  const [view, setView] = useState<ViewName>('Feed');
  if (isLinkedToGroups && view !== 'Groups') setView('Groups');

  useEffect(() => {
    if (isLinkedToGroups) dispatch(clearDeepLinkingDetails());
  }, [isLinkedToGroups]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of view is an occasion
  useEffect(() => RateAppPrompt(), [view]);

  const isFocused = useIsFocused();
  const refreshLists = useEffectEvent(() => {
    if (view === 'Lists') dispatch(setListRefreshTrigger(true));
  });
  useEffect(() => {
    if (isFocused) refreshLists();
  }, [isFocused]);

  // Signing out empties the store before the tabs are left.
  if (userID === undefined) return null;
  return <ProfileBody isTab navigation={navigation} onView={setView} userID={userID} view={view} />;
}
