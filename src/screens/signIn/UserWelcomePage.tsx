import { useEffect } from 'react';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { dispatch, useSelector } from '@/core/store';
import { getUserDetails, pendingLinkID } from '@/state/account/OnboardingActionCreators';
import { largeIcons } from '@/ui_kit/images/sharedPictures';
import type { PageProps } from '../page';
import { InvitationFrame } from './InvitationFrame';

/** Shows the friend who invited a new user. */
export function UserWelcomePage({ navigation }: PageProps<'UserWelcomePage'>) {
  const userID = useSelector((state) => pendingLinkID(state, branchIODeeplinkTypes.PROFILE));
  const { user_real_name: name, user_image } = useSelector(
    ({ onBoarding }) => onBoarding.userDetailsObject,
  );

  useEffect(() => {
    if (userID) dispatch(getUserDetails(userID));
  }, [userID]);

  return (
    <InvitationFrame
      icon={largeIcons.wave}
      invitation={name ? `You're ${name}'s friend!` : ''}
      name={name}
      navigation={navigation}
      picture={user_image}
      pictureScale={1.5}
    />
  );
}
