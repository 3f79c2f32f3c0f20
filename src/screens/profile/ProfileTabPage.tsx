import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { selectIsSignedIn } from '@/core/store/session';
import { clearDeepLinkingDetails } from '@/state/account/OnboardingActionCreators';
import { setListRefreshTrigger } from '@/state/playlists/PlaylistActionCreators';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { Pending } from '@/ui_kit/loading/Pending';
import { useSlot } from '@/ui_kit/loading/useSlot';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { ProfileBody } from './ProfileBody';
import { ownIDIn, profileFailure } from './useProfile';
import type { ViewName } from './views';

/** The home tab with the user's own profile. */
export function ProfileTabPage({ navigation }: { navigation: NavigationHandle }) {
  const userID = useSelector(ownIDIn);
  const isSignedIn = useSelector(selectIsSignedIn);
  const isLinkedToGroups = useSelector(
    ({ onBoarding }) => onBoarding.deepLinkType === branchIODeeplinkTypes.MY_PROFILE_GROUPS,
  );
  const [view, setView] = useState<ViewName>('Feed');
  if (isLinkedToGroups && view !== 'Groups') setView('Groups');

  useEffect(() => {
    if (isLinkedToGroups) dispatch(clearDeepLinkingDetails());
  }, [isLinkedToGroups]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs on every change of view
  useEffect(() => RateAppPrompt(), [view]);

  const isFocused = useIsFocused();
  const refreshLists = useEffectEvent(() => {
    if (view === 'Lists') dispatch(setListRefreshTrigger(true));
  });
  useEffect(() => {
    if (isFocused) refreshLists();
  }, [isFocused]);

  // Signing out clears the store before the tabs unmount.
  if (!isSignedIn) return null;
  if (userID === undefined) return <UnknownUser />;
  return <ProfileBody isTab navigation={navigation} onView={setView} userID={userID} view={view} />;
}

/** Shown until a response provides the signed-in user's id. */
function UnknownUser() {
  const loadStatus = useSlot({
    id: 'own',
    recordIn: ownIDIn,
    load: () => dispatch(getUserProfileData()),
  });
  return (
    <PageContainer>
      <Pending loadStatus={loadStatus} failure={profileFailure} />
    </PageContainer>
  );
}
