import type { NavigationHandle } from '@/core/navigation';
import type { UserDetails } from '@/state/user/records';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow } from '@/ui_kit/people/PersonRow';
import { openProfileOrOwnTab } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';

interface Props {
  navigation: NavigationHandle;
  person: UserDetails;
}

/** A row in the results of a friend search. */
export const UserRowCard = ({ navigation, person }: Props) => (
  <PersonRow
    onPress={(userID) => openProfileOrOwnTab(userID, navigation)}
    person={person}
    shows="both"
    tickOnPicture
  >
    <FollowButton {...followOf(person)} />
  </PersonRow>
);
