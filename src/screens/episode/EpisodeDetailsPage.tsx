import { StyleSheet } from 'react-native';
import { dispatch, getState } from '@/core/store';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getEpisodeInfo } from '@/state/catalogue/EpisodeActionCreators';
import { episodeSlot } from '@/state/slots';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { Pending } from '@/ui_kit/loading/Pending';
import { useSlot } from '@/ui_kit/loading/useSlot';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { EpisodeContent } from './EpisodeContent';
import { EpisodePlaceholder } from './EpisodePlaceholder';

/**
 * An episode's page: play, download, bookmark, share, rate and review it, and read other reviews.
 */
export function EpisodeDetailsPage({
  navigation,
  route: { params },
}: PageProps<'EpisodeDetailsPage'>) {
  const { episodeID, fromEpisodeToRate } = params;
  const { record: episode, ...loadStatus } = useSlot({
    slot: episodeSlot,
    id: episodeID,
    idIn: ({ episodes }) => episodes.currentEpisodeID,
    recordIn: ({ episodes }) => episodes.currentEpisodeInfo,
    load: () => dispatch(getEpisodeInfo(episodeID)),
    updates: 'never',
  });

  const goBack = () => {
    const isListEmpty = getState().episodesToReviewIDCache.length === 0;
    AppManager.goBackPage(fromEpisodeToRate && isListEmpty ? 2 : 1, navigation);
  };

  return (
    <PageContainer>
      <PageHeader headerBgColour={colours.white} onBack={goBack} style={styles.header} />
      {episode ? (
        <EpisodeContent
          episode={episode}
          navigation={navigation}
          onRefresh={loadStatus.refresh}
          params={params}
        />
      ) : (
        <Pending
          loadStatus={loadStatus}
          failure="This episode could not be loaded."
          placeholder={<EpisodePlaceholder />}
        />
      )}
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  header: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
