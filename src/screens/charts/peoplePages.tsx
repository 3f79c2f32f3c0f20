import type { NavigationHandle } from '@/core/navigation';
import {
  getMostPopularPodcasters,
  getPeopleWithTheMostListens,
  getPeopleWithTheMostReviews,
} from '@/state/discovery/SearchActionCreators';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import { images } from '@/ui_kit/images/images';
import { type PeopleBoard, RankedPeopleList } from './RankedPeopleList';
import { useReloadKey } from './useReloadKey';

interface Props {
  navigation: NavigationHandle;
}

export const MostPopularPodcastersPage = ({ navigation }: Props) => (
  <Leaderboard
    end="mark"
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

function Leaderboard({ heading, navigation, ...board }: Props & PeopleBoard & { heading: string }) {
  const { reloadKey } = useReloadKey();
  return (
    <PageContainer>
      <SmallImageHeader
        headerWidth="65%"
        heading={heading}
        imageSource={images['final-images/friends-listened.png']}
        navigation={navigation}
      />
      <RankedPeopleList {...board} key={reloadKey} navigation={navigation} />
    </PageContainer>
  );
}
