import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import { dispatch, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { idsOf, itemOf } from '@/sharing/menuItem';
import { getPeopleIFollow } from '@/state/social/SocialActionCreators';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { clearOfFoot, FloatingFoot } from '@/ui_kit/frames/FloatingFoot';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import { nameOf, userTypeOf } from '@/ui_kit/people/person';
import { UserListItem } from '@/ui_kit/people/UserListItem';
import type { PageProps } from '../page';
import { ComposeFrame } from './ComposeFrame';

/** Lets the user choose the recipients of a recommendation among the people they follow. */
export function RecommendUsersPage({
  navigation,
  route: { params },
}: PageProps<'RecommendUsersPage'>) {
  const people = useGrowingList({
    of: 'following',
    step: 10,
    firstSteps: 2,
    ask: (limit) => dispatch(getPeopleIFollow(limit)),
    rowsOf: (answer) => answer,
    start: useSelector(({ social }) => social.peopleIFollowArray),
  });
  const [chosenIDs, setChosenIDs] = useState<number[]>([]);
  const toggle = (id: number) =>
    setChosenIDs((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]));

  const next = () => {
    const item = itemOf(params);
    if (!item) {
      AppManager.showAlert('Please select at least one user to continue!');
      return;
    }
    const recommendation = { ...idsOf(item), seletedUserIDsArray: chosenIDs };
    AppManager.gotoPage(navigablePages.recommendAddNote, recommendation, false, navigation);
  };

  return (
    <ComposeFrame header="recommendation" navigation={navigation}>
      <RowList
        loadStatus={people}
        empty={
          <EmptyState
            big
            heading="Sonavera is better with friends!"
            imageBackgroundColour={colours.playedColor}
            imageSource={images['final-images/follow-icon-black.png']}
            subTitle="Invite your friends and you'll be able to recommend."
          />
        }
        failure="The people you follow could not be loaded."
        keyOf={({ user_id }) => user_id}
        listContainerStyles={clearOfFoot}
        renderRow={(person) => (
          <UserListItem
            buttonIsActiveState={chosenIDs.includes(person.user_id)}
            influencer={person.is_influencer}
            navigation={navigation}
            profileImage={person.profile_image || null}
            // A row with a "select" control shows this as a handle, with an "@".
            shortBio={person.username}
            userButtonPressed={toggle}
            userID={person.user_id}
            userItemCCType="select"
            username={nameOf(person)}
            userType={userTypeOf(person)}
          />
        )}
        rows={people.rows}
      />
      <FloatingFoot>
        <NextButton canContinue={chosenIDs.length > 0} onNext={next} />
      </FloatingFoot>
    </ComposeFrame>
  );
}
