import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { dispatch, getState, type RootState, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getEpisodeInfo } from '@/state/catalogue/EpisodeActionCreators';
import type { EpisodeDetails, ID } from '@/state/catalogue/records';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeader } from '@/ui_kit/headers/PageHeader';
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { EpisodeContent } from './EpisodeContent';
import { EpisodePlaceholder } from './EpisodePlaceholder';

/** One episode in full: to play, keep, share, rate and review, with what other listeners say. */
export function EpisodeDetailsPage({
  navigation,
  route: { params },
}: PageProps<'EpisodeDetailsPage'>) {
  const { episodeID, fromEpisodeToRate } = params;
  const episode = useSelector(({ episodes }) => openEpisode(episodes, episodeID));
  const { failure, load } = useLoading(episodeID, episode !== null);

  const goBack = () => {
    const isListEmpty = getState().episodesToReviewIDCache.length === 0;
    AppManager.goBackPage(fromEpisodeToRate && isListEmpty ? 2 : 1, navigation);
  };

  return (
    <PageContainer>
      <PageHeader headerBgColour={colours.white} onBack={goBack} style={styles.header}>
        {/* No title: the episode's own is the heading. */}
        {false}
      </PageHeader>
      {episode && <EpisodeContent episode={episode} navigation={navigation} params={params} />}
      {!episode && failure && (
        <LoadFailed
          onRetry={load}
          reason={failure.message}
          style={styles.failure}
          title="This episode could not be loaded."
        />
      )}
      {!episode && !failure && <EpisodePlaceholder />}
      <HomeTabBar navigation={navigation} />
    </PageContainer>
  );
}

/** All episode pages share one place in the store; each draws it only while its own episode is there. */
function openEpisode(
  { currentEpisodeID, currentEpisodeInfo }: RootState['episodes'],
  episodeID: ID,
): EpisodeDetails | null {
  const isOwn = String(currentEpisodeID) === String(episodeID);
  return isOwn && currentEpisodeInfo?.episode_id !== undefined
    ? (currentEpisodeInfo as EpisodeDetails)
    : null;
}

/** Asks for the episode whenever the page comes into view without it. */
function useLoading(episodeID: ID, isLoaded: boolean) {
  const isFocused = useIsFocused();
  const [failure, setFailure] = useState<{ message?: string } | null>(null);
  const load = async () => {
    setFailure(null);
    const reply = await dispatch(getEpisodeInfo(episodeID));
    setFailure(reply.ok ? null : reply);
  };
  const comeIntoView = useEffectEvent(load);
  useEffect(() => {
    if (isFocused && !isLoaded) comeIntoView();
  }, [isFocused, isLoaded]);
  return { failure, load };
}

const styles = StyleSheet.create({
  header: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
  failure: { flex: 1, justifyContent: 'center' },
});
