import { useEffect } from 'react';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { dispatch, useSelector } from '@/core/store';
import { getGroupDetails, pendingLinkID } from '@/state/account/OnboardingActionCreators';
import { images } from '@/ui_kit/images/images';
import { MemberPictures } from '@/ui_kit/people/MemberPictures';
import type { PageProps } from '../page';
import { InvitationFrame } from './InvitationFrame';

/** Shows the group that a new user has been invited to. */
export function GroupWelcomePage({ navigation }: PageProps<'GroupWelcomePage'>) {
  const groupID = useSelector((state) => pendingLinkID(state, branchIODeeplinkTypes.GROUP));
  const group = useSelector(({ onBoarding }) => onBoarding.groupDetailsObject);
  const { name = '', group_photo, member_count = 0, member_pictures = [] } = group;

  useEffect(() => {
    if (groupID) dispatch(getGroupDetails(groupID));
  }, [groupID]);

  return (
    <InvitationFrame
      icon={images['final-images/group-link-icon.png']}
      invitation={`You have been invited to the group ${name}`}
      isSquare
      name={name}
      navigation={navigation}
      picture={group_photo}
      pictureScale={1.3}
    >
      <MemberPictures disableOnPress memberCount={member_count} memberPictures={member_pictures} />
    </InvitationFrame>
  );
}
