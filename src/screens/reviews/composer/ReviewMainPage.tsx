import { navigablePages } from '@/core/constants/places';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { PageProps } from '../../page';
import { EpisodeSummaryHeader } from './EpisodeSummaryHeader';
import { type ReviewFields, ReviewForm } from './ReviewForm';

/** The first step of writing a review: star rating and text. */
export function ReviewMainPage({ navigation, route }: PageProps<'ReviewMainPage'>) {
  const { episodeID, feedItem } = route.params;
  const [episodeData] = useCached('episodesDataCache', [episodeID], { needsComplete: true });
  const openTags = (fields: ReviewFields) =>
    AppManager.gotoPage(
      navigablePages.reviewTags,
      { episodeData, feedItem, fields },
      false,
      navigation,
    );

  return (
    <PageContainer>
      <ReviewForm
        feedItem={feedItem}
        header={
          <EpisodeSummaryHeader borderRadius={10} episode={episodeData} navigation={navigation} />
        }
        onNext={openTags}
      />
    </PageContainer>
  );
}
