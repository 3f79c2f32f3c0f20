/*
 * Lists the join requests from the store under a heading for each group, and dispatches each
 * answer together with the group's id. The number in the page heading comes from the route at
 * first, then from the loaded list. Leaving the page requests the notification counts anew, since
 * answers given here can change them.
 */
import { useEffect } from 'react';
import { dispatch, getState, useSelector } from '@/core/store';
import { selectIsSignedIn } from '@/core/store/session';
import {
  acceptOrRejectJoinGroupRequest,
  getGroupPendingRequests,
  getNotificationTypeCount,
} from '@/state/notifications/NotificationActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import { images } from '@/ui_kit/images/images';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { useRequest } from '@/ui_kit/loading/useRequest';
import type { PageProps } from '../page';
import { RequestList } from './RequestList';

/** The pending requests to join the user's groups. */
export function GroupRequestPage({ navigation, route }: PageProps<'GroupRequestPage'>) {
  const groups = useSelector(({ notifications }) => notifications.pendingGroupMemberRequests);
  const loadStatus = useRequest(null, () => dispatch(getGroupPendingRequests()));
  // Counts requests rather than distinct people: groups with 2 and 3 pending members give 5, even
  // if somebody is in both.
  const people = groups.flatMap(({ pending_members }) => pending_members);
  // In any state but `ready`, the heading shows the number that the link passed along, or 0
  // without one.
  const count = loadStatus.state === 'ready' ? people.length : (route.params.requestCount ?? 0);

  // Nothing happens on mount; the returned cleanup runs on unmount. `getState()` reads the session
  // at that moment, whereas a value taken from the render would stay that of the first one,
  // because of the empty dependency list.
  useEffect(
    () => () => {
      // Signing out also unmounts the page, and then no request must be sent.
      if (selectIsSignedIn(getState())) dispatch(getNotificationTypeCount());
    },
    [],
  );

  return (
    <PageContainer>
      <SmallImageHeader
        heading={`Group requests (${count})`}
        imageSource={images['final-images/wave-icon.png']}
        navigation={navigation}
      />
      <RequestList
        bin={sharedPictures.bin}
        loadStatus={loadStatus}
        navigation={navigation}
        onAnswer={(user_id, accept_request, group_id) =>
          dispatch(acceptOrRejectJoinGroupRequest({ group_id, user_id, accept_request }))
        }
        placeholder={{ count: 2, hasHeading: true }}
        sections={groups.map(({ group_id, group_name, pending_members }) => ({
          id: group_id,
          heading: group_name,
          people: pending_members,
        }))}
      />
    </PageContainer>
  );
}
