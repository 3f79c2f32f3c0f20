import { useEffect } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { notifyUsersWhenIjoin } from '@/state/notifications/NotificationActionCreators';
import type { UserDetails } from '@/state/user/records';
import { clearMultipleUserDetails, getUserDetailsMultiple } from '@/state/user/UserActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfileOrOwnTab } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import type { PageProps } from '../page';
import { friendSources } from './friendSources';

/** No screen is tall enough for more rows. */
const maxPlaceholders = 15;

/**
 * Lists the friends that a search found, with follow buttons, and notifies them that the user has
 * joined.
 */
export function AddFollowersPage({ navigation, route }: PageProps<'AddFollowersPage'>) {
  const { userIDArray, followersSource } = route.params;
  const source = friendSources[followersSource];

  // Rows come from the response, not from the store: a second search page may open on top of this
  // one and overwrite the stored list.
  const friends = useRequest(userIDArray, () => dispatch(getUserDetailsMultiple(userIDArray)));
  useEffect(() => {
    dispatch(notifyUsersWhenIjoin(userIDArray));
    return () => void dispatch(clearMultipleUserDetails());
  }, [userIDArray]);

  return (
    <PageContainer>
      <ImageHeader
        {...source?.header}
        onBack={() => AppManager.goBackPage(1, navigation)}
        subTitle={source?.found}
      />
      <RowList
        loadStatus={friends}
        empty={null}
        failure="Your friends could not be loaded."
        keyOf={({ user_id }) => user_id}
        placeholder={
          <Placeholders count={Math.min(userIDArray.length, maxPlaceholders)}>
            <PersonRowPlaceholder />
          </Placeholders>
        }
        renderRow={(person) => <UserRowCard navigation={navigation} person={person} />}
        rows={friends.value}
      />
    </PageContainer>
  );
}

interface RowProps {
  navigation: NavigationHandle;
  person: UserDetails;
}

/** A row in the results of a friend search. */
const UserRowCard = ({ navigation, person }: RowProps) => (
  <PersonRow
    onPress={(userID) => openProfileOrOwnTab(userID, navigation)}
    person={person}
    shows="both"
    tickOnPicture
  >
    <FollowButton {...followOf(person)} />
  </PersonRow>
);
