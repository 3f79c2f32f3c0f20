import type { NavigationHandle } from '@/core/navigation';
import type { RankedPerson } from '@/state/discovery/records';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfileOrOwnTab } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import { rankChangeSize } from './leaderboardStyles';
import { rankChangeOf } from './rows';

/** What a leaderboard row ends in: the person's change in rank, or a follow button. */
export type RowEnd = 'mark' | 'follow';

interface Props {
  row: RankedPerson;
  position: number;
  end: RowEnd;
  navigation: NavigationHandle;
}

export function RankedPersonRow({ row, position, end, navigation }: Props) {
  const person = row.user_data;
  return (
    <PersonRow
      onPress={(userID) => openProfileOrOwnTab(userID, navigation)}
      person={person}
      position={position}
      tickOnPicture
    >
      {end === 'mark' ? (
        rankChangeOf(row)
      ) : (
        <FollowButton {...followOf(person)} buttonStyle="blue" />
      )}
    </PersonRow>
  );
}

const mark = { height: rankChangeSize, radius: 4, width: rankChangeSize };

export const RankedPersonPlaceholders = ({ count, end }: { count: number; end: RowEnd }) => (
  <Placeholders count={count}>
    <PersonRowPlaceholder end={end === 'mark' ? mark : undefined} isRanked />
  </Placeholders>
);
