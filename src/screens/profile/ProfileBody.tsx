import { useState } from 'react';
import { followStatuses } from '@/core/constants/server';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { hasFailed } from '@/ui_kit/loading/LoadStatus';
import { Pending } from '@/ui_kit/loading/Pending';
import { useReloadOnAcceptance } from '@/ui_kit/loading/useReloadOnAcceptance';
import { followOf, useFollow } from '@/ui_kit/people/useFollow';
import { PostPlaceholders } from '../posts/PostPlaceholders';
import { useTipJarPrompt } from '../tips/useTipJarPrompt';
import { bandColourOf, ProfileBand } from './header/ProfileBand';
import { ProfileHeader } from './header/ProfileHeader';
import { ProfileListsTab } from './lists/ProfileListsTab';
import { PrivateGate } from './PrivateGate';
import { ProfileFeedTab } from './ProfileFeedTab';
import { ProfileGroupsTab } from './ProfileGroupsTab';
import { ProfileSheets } from './ProfileSheets';
import { ProfileShowsTab } from './ProfileShowsTab';
import { UnderHeader } from './UnderHeader';
import { profileFailure, useProfile } from './useProfile';
import type { Sheet, ViewName } from './views';

interface Props {
  userID: number;
  view: ViewName;
  onView: (view: ViewName) => void;
  /** True in the Profile home tab, which has no back arrow. */
  isTab?: boolean;
  navigation: NavigationHandle;
}

/** The scroll offset, in points, at which the coloured band has left the screen. */
const bandHeight = 90;

/** A profile's header above the selected view, or above `PrivateGate` for a private profile. */
export function ProfileBody({ userID, view, onView, isTab = false, navigation }: Props) {
  const { profile, isOwnAccount, loadStatus } = useProfile(userID);
  useReloadOnAcceptance(branchIODeeplinkTypes.PROFILE, userID, loadStatus);
  const ownType = useSelector(({ userProfileData }) => userProfileData?.user_type);
  const person = followOf({ ...profile, user_id: userID });
  const isFollowed = useFollow(person).status === followStatuses.following;
  const [sheet, setSheet] = useState<Sheet>();
  useTipJarPrompt();

  const isPodcaster = (profile?.user_type ?? (isOwnAccount && ownType)) === 'podcaster';
  const colour = bandColourOf(isPodcaster);

  const shownOf = () => {
    if (!profile && hasFailed(loadStatus)) return 'failure';
    if (isOwnAccount) return view;
    // No view mounts, and so sends no request, until we know that the user may see the profile.
    if (!profile) return 'waiting';
    return profile.is_private && !isFollowed ? 'gate' : view;
  };
  const shown = shownOf();

  /** The content whose band has left the screen. Other content starts scrolled to the top. */
  const [scrolledContent, setScrolledContent] = useState<typeof shown>();
  if (scrolledContent && scrolledContent !== shown) setScrolledContent(undefined);
  const onScroll = ({ nativeEvent }: ScrollEvent) =>
    setScrolledContent(nativeEvent.contentOffset.y > bandHeight ? shown : undefined);
  const isBarWhite = scrolledContent !== undefined && !(isTab && AppManager.platformIsIOS());

  const subject = { userID, isOwnAccount, navigation };
  const top = { ...subject, profile, isPodcaster, isTab };
  const header = <ProfileHeader {...top} onSheet={setSheet} onView={onView} view={view} />;
  const scrolling = { header, headerColour: colour, onScroll };

  const content = () => {
    switch (shown) {
      case 'failure':
      case 'waiting':
        return (
          <UnderHeader
            {...scrolling}
            // Somebody whose profile can't be loaded can still be reported and blocked.
            header={shown === 'failure' ? <ProfileBand {...top} profile={{}} /> : header}
          >
            <Pending
              loadStatus={loadStatus}
              failure={profileFailure}
              placeholder={<PostPlaceholders count={4} />}
            />
          </UnderHeader>
        );
      case 'gate':
        return <PrivateGate {...scrolling} person={person} />;
      case 'Feed':
        return <ProfileFeedTab {...subject} {...scrolling} />;
      case 'Groups':
        return (
          <ProfileGroupsTab {...subject} {...scrolling} onCreate={() => setSheet('createGroup')} />
        );
      case 'Shows':
        return <ProfileShowsTab {...subject} {...scrolling} />;
      case 'Lists':
        return (
          <ProfileListsTab {...subject} {...scrolling} onCreate={() => setSheet('createList')} />
        );
    }
  };

  return (
    <PageContainer headerBgColour={isBarWhite ? colours.white : colour}>
      {content()}
      <ProfileSheets
        {...subject}
        onClose={() => setSheet(undefined)}
        open={sheet}
        tipJars={profile?.tip_jars}
      />
    </PageContainer>
  );
}
