import { StyleSheet, View } from 'react-native';
import { dispatch, getState } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getEpisodeInfo } from '@/state/catalogue/EpisodeActionCreators';
import { episodeSlot } from '@/state/slots';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { Placeholders, RowPlaceholders } from '@/ui_kit/lists/placeholders';
import { Pending } from '@/ui_kit/loading/Pending';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { useSlot } from '@/ui_kit/loading/useSlot';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { EpisodeContent } from './EpisodeContent';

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

/** The loading skeleton of the episode and its first reviews. */
const EpisodePlaceholder = () => (
  <Placeholders label="Loading the episode" style={styles.page}>
    <View style={styles.row}>
      <Placeholder height={92} radius={6} width={92} />
      <View style={styles.texts}>
        <Placeholder height={22} width="90%" />
        <Placeholder height={22} width="60%" />
        <Placeholder width="50%" />
      </View>
    </View>
    <Placeholder height={50} width="90%" />
    <Placeholder height={15} width="30%" />
    <Placeholder height={40} radius={32} style={styles.centred} width="55%" />
    <Placeholder height={22} style={styles.stars} width="50%" />
    <Placeholder height={27} width="80%" />
    <Placeholder height={44} />
    <RowPlaceholders isRound count={3} rowStyle={styles.review} />
  </Placeholders>
);

const styles = StyleSheet.create({
  page: { flex: 1, gap: CorValues.padding, overflow: 'hidden', padding: CorValues.padding },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 10 },
  centred: { alignSelf: 'center' },
  review: { marginHorizontal: 0 },
  stars: { marginTop: 10 },
  header: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
});
