import type { NavigationHandle } from '@/core/navigation';
import type { UserDetails } from '@/state/user/records';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { openPageOrOwnTab } from '@/ui_kit/people/openPageOrOwnTab';
import { PersonRow } from '@/ui_kit/people/PersonRow';
import { followOf } from '@/ui_kit/people/useFollow';

interface Props {
  navigation: NavigationHandle;
  person: UserDetails;
}

/** A row in the results of a friend search. */
export const UserRowCard = ({ navigation, person }: Props) => (
  <PersonRow
    onPress={(userID) => openPageOrOwnTab(navigation, userID)}
    person={person}
    shows="both"
    tickOnPicture
  >
    <FollowButton {...followOf(person)} />
  </PersonRow>
);
