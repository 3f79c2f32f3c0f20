import { useState } from 'react';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { ProfileBody } from './ProfileBody';
import type { ViewName } from './views';

/** Any user's profile, including the signed-in user's. */
export function UserProfilePage({ navigation, route }: PageProps<'UserProfilePage'>) {
  const [view, setView] = useState<ViewName>('Feed');
  return (
    <>
      <ProfileBody
        navigation={navigation}
        onView={setView}
        userID={route.params.userID}
        view={view}
      />
      <HomeTabBar navigation={navigation} />
    </>
  );
}
