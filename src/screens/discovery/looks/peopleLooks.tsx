import type { ComponentProps } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import type { DiscoveryPerson, RankedPerson } from '@/state/discovery/records';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { cardButton, PersonCard, PersonCardPlaceholder } from '@/ui_kit/people/PersonCard';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfile } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import type { Look } from './Look';

const keyOf = ({ user_id }: DiscoveryPerson) => user_id;

const opener = (navigation: NavigationHandle) => (userID: number) =>
  openProfile(userID, navigation);

export const personCards: Look<DiscoveryPerson> = {
  isCarousel: true,
  keyOf,
  renderEntry: (person, navigation) => (
    <PersonCard onPress={opener(navigation)} person={person}>
      <FollowButton {...followOf(person)} style={cardButton} />
    </PersonCard>
  ),
  placeholder: <PersonCardPlaceholder />,
};

type RowOptions = Pick<ComponentProps<typeof PersonRow>, 'shows' | 'tickOnPicture'>;

export const personRows = (options: RowOptions): Look<DiscoveryPerson> => ({
  keyOf,
  renderEntry: (person, navigation) => (
    <PersonRow {...options} onPress={opener(navigation)} person={person}>
      <FollowButton {...followOf(person)} />
    </PersonRow>
  ),
  placeholder: <PersonRowPlaceholder />,
});

const leaders = personRows({ tickOnPicture: true });

/** The top rows of a leaderboard, without their ranks. */
export const leaderRows: Look<RankedPerson> = {
  keyOf: ({ user_data }) => keyOf(user_data),
  renderEntry: ({ user_data }, navigation) => leaders.renderEntry(user_data, navigation),
  placeholder: leaders.placeholder,
};
