import type { NavigationHandle } from '@/core/navigation';
import type { RankedPerson } from '@/state/discovery/records';
import {
  getMostPopularPodcasters,
  getPeopleWithTheMostListens,
  getPeopleWithTheMostReviews,
} from '@/state/discovery/SearchActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import { images } from '@/ui_kit/images/images';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { isPending } from '@/ui_kit/loading/LoadStatus';
import { FollowButton } from '@/ui_kit/people/FollowButton';
import { PersonRow, PersonRowPlaceholder } from '@/ui_kit/people/PersonRow';
import { openProfileOrOwnTab } from '@/ui_kit/people/person';
import { followOf } from '@/ui_kit/people/useFollow';
import { rankChangeSize } from './leaderboardStyles';
import { rankChangeOf } from './rows';
import { useRanking } from './useRanking';

interface Props {
  navigation: NavigationHandle;
}

export const MostPopularPodcastersPage = ({ navigation }: Props) => (
  <Leaderboard
    end="rankChange"
    heading="Most popular podcasters"
    list="mostPopularPodcasters"
    load={getMostPopularPodcasters}
    navigation={navigation}
  />
);

export const PeopleWithTheMostReviewsPage = ({ navigation }: Props) => (
  <Leaderboard
    end="follow"
    heading="Most reviews"
    list="peopleWithTheMostReviews"
    load={getPeopleWithTheMostReviews}
    navigation={navigation}
  />
);

export const PeopleWithTheMostListensPage = ({ navigation }: Props) => (
  <Leaderboard
    end="follow"
    heading="Most listens"
    list="peopleWithTheMostListens"
    load={getPeopleWithTheMostListens}
    navigation={navigation}
  />
);

interface ListProps extends Props {
  /** The store field, whose first rows the Search tab shows too. */
  list: 'mostPopularPodcasters' | 'peopleWithTheMostListens' | 'peopleWithTheMostReviews';
  load: typeof getMostPopularPodcasters;
  /** What each row ends in. */
  end: 'rankChange' | 'follow';
}

const Leaderboard = ({ heading, ...list }: ListProps & { heading: string }) => (
  <PageContainer>
    <SmallImageHeader
      headerWidth="65%"
      heading={heading}
      imageSource={images['final-images/friends-listened.png']}
      navigation={list.navigation}
    />
    <RankedPeopleList {...list} />
  </PageContainer>
);

const keyOf = ({ user_data }: RankedPerson) => user_data.user_id;

function RankedPeopleList({ list, load, end, navigation }: ListProps) {
  const { rows, loadStatus } = useRanking({
    rowsIn: ({ search }) => search[list],
    load: ({ limit, loadedCount }) => load(limit, loadedCount),
    keyOf,
  });
  const placeholder = (
    <Placeholders count={6}>
      <PersonRowPlaceholder end={end === 'rankChange' ? rankChangeBox : undefined} isRanked />
    </Placeholders>
  );
  const canRefresh = !isPending(loadStatus) || loadStatus.state === 'refreshing';
  return (
    <RowList
      loadStatus={loadStatus}
      empty={null}
      failure="The rankings could not be loaded."
      keyOf={keyOf}
      morePlaceholder={placeholder}
      onRefresh={canRefresh ? loadStatus.refresh : undefined}
      placeholder={placeholder}
      renderRow={(row, index) => (
        <PersonRow
          onPress={(userID) => openProfileOrOwnTab(userID, navigation)}
          person={row.user_data}
          position={index + 1}
          tickOnPicture
        >
          {end === 'rankChange' ? (
            rankChangeOf(row)
          ) : (
            <FollowButton {...followOf(row.user_data)} buttonStyle="blue" />
          )}
        </PersonRow>
      )}
      rows={rows}
    />
  );
}

const rankChangeBox = { height: rankChangeSize, radius: 4, width: rankChangeSize };
