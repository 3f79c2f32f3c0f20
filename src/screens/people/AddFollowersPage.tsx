import { useEffect } from 'react';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { notifyUsersWhenIjoin } from '@/state/notifications/NotificationActionCreators';
import { clearMultipleUserDetails, getUserDetailsMultiple } from '@/state/user/UserActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import type { PageProps } from '../page';
import { friendSources } from './friendSources';
import { UserRowCard } from './UserRowCard';

/** No screen shows more. */
const mostPlaceholders = 15;

/** The friends who were found, to follow. They hear that the user is here. */
export function AddFollowersPage({ navigation, route }: PageProps<'AddFollowersPage'>) {
  const { userIDArray, followersSource } = route.params;
  const source = friendSources[followersSource];

  // It draws its own answer: the page of another search may lie on top, and take the store's list.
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
          <Placeholders count={Math.min(userIDArray.length, mostPlaceholders)}>
            <PersonRowPlaceholder />
          </Placeholders>
        }
        renderRow={(person) => <UserRowCard navigation={navigation} person={person} />}
        rows={friends.value}
      />
    </PageContainer>
  );
}
