import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { getField } from '@/core/records';
import { dispatch } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { alerts } from '@/platform/alerts';
import * as APIManager from '@/services/APIManager';
import {
  podcastIDOf,
  setPodcastBookmarked,
  subscribeToPodcast,
} from '@/state/catalogue/PodcastActionCreators';
import type { EpisodeDetails, ID } from '@/state/catalogue/records';
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';
import { LoadMoreList } from '@/ui_kit/lists/LoadMoreList';
import { PressArea } from '@/ui_kit/PressArea';
import { bandColour } from './headStyles';
import { PodcastHeader } from './PodcastHeader';
import { ShowEpisode } from './ShowEpisode';
import { EpisodePlaceholders, HeaderPlaceholder } from './ShowPlaceholders';
import { ShowSearchField } from './ShowSearchField';
import { type ShowKey, useShow } from './useShow';
import { useShowSearch } from './useShowSearch';
import { useTipJarPrompt } from './useTipJarPrompt';

interface Props {
  showKey: ShowKey;
  /** Called when the user has heard that the show is there no more. */
  onGone: () => void;
  navigation: NavigationHandle;
}

/** All of a show's page below its bar: what the show is, and its episodes. */
export function PodcastEpisodeList({ showKey, onGone, navigation }: Props) {
  const page = useShow(showKey);
  const search = useShowSearch(page.show?.podcast_id);
  useTipJarPrompt();
  useGoneAlert(page.isGone, onGone);

  const { show } = page;
  if (!show && page.hasFailed) {
    return (
      <LoadFailed
        onRetry={page.tryAgain}
        reason={page.reason}
        style={styles.failure}
        title="This podcast could not be loaded."
      />
    );
  }
  const header = show ? (
    <>
      <PodcastHeader
        bookmarkAction={() => toggleBookmark(showKey.id)}
        navigation={navigation}
        show={show}
        subscribeAction={(isWanted) => subscribe(showKey.id, isWanted)}
      />
      <ShowSearchField onChange={search.setText} text={search.text} />
      {!search.isOn && <CountRow count={show.track_count} onUpdate={page.refresh} />}
    </>
  ) : (
    <HeaderPlaceholder />
  );
  return (
    <LoadMoreList
      dataList={search.isOn ? search.found : page.episodes}
      isLoadingMore={page.isLoadingMore}
      isRefreshing={page.isLoading && page.episodes !== undefined}
      keepLoadingMore={page.isMoreLost}
      keyExtractor={keyOf}
      ListEmptyComponent={search.isOn ? <FoundNothing {...search} /> : <NoEpisodes {...page} />}
      ListFooterComponent={search.isOn ? undefined : <MoreEpisodes {...page} />}
      ListHeaderComponent={header}
      ListItemComponent={ShowEpisode}
      listContainerStyles={styles.content}
      listStyles={styles.list}
      loadMoreHandler={page.scrolledToEnd}
      loadMoreThreshold={100}
      onRefreshHandler={search.isOn ? undefined : page.refresh}
      shouldLoadMore={!search.isOn}
    />
  );
}

const keyOf = ({ episode_id }: EpisodeDetails) => String(episode_id);

function useGoneAlert(isGone: boolean, onGone: () => void): void {
  const tell = useEffectEvent(() =>
    alerts.show({
      title: 'Sorry',
      message: 'This podcast is no longer available',
      buttons: [{ text: 'OK', onPress: onGone }],
    }),
  );
  useEffect(() => {
    if (isGone) tell();
  }, [isGone]);
}

const subscribe = (id: ID, isWanted: boolean) =>
  dispatch(subscribeToPodcast(id, String(id), isWanted));

const toggleBookmark = (id: ID) =>
  APIManager.addRemoveBookmarkWithItemID(Number(podcastIDOf(id)), 'podcast', (answer) => {
    const isBookmarked = getField<boolean>(answer, 'bookmarked');
    if (isBookmarked !== undefined) dispatch(setPodcastBookmarked(isBookmarked, id));
  });

const CountRow = ({ count, onUpdate }: { count?: number; onUpdate: () => void }) => (
  <View style={styles.countRow}>
    <Text style={styles.count}>
      {count !== undefined && `${count} Episode${count > 1 ? 's' : ''}`}
    </Text>
    <PressArea hitSlop={12} onPress={onUpdate}>
      <Text style={styles.update}>Update episodes</Text>
    </PressArea>
  </View>
);

const NoEpisodes = ({ episodes, hasFailed, reason, tryAgain }: ReturnType<typeof useShow>) => {
  if (episodes) return <NoResults />;
  if (!hasFailed) return <EpisodePlaceholders />;
  return (
    <LoadFailed onRetry={tryAgain} reason={reason} title="The episodes could not be loaded." />
  );
};

const MoreEpisodes = ({
  isLoadingMore,
  isMoreLost,
  reason,
  loadMore,
}: ReturnType<typeof useShow>) => {
  if (isLoadingMore) return <EpisodePlaceholders />;
  return (
    isMoreLost && (
      <LoadFailed onRetry={loadMore} reason={reason} title="The other episodes didn’t come." />
    )
  );
};

const FoundNothing = ({ isSearching, hasFailed, tryAgain }: ReturnType<typeof useShowSearch>) => {
  if (isSearching) return <EpisodePlaceholders />;
  if (!hasFailed) return <NoResults />;
  return <LoadFailed onRetry={tryAgain} title="The search didn’t work." />;
};

const NoResults = () => <Text style={styles.noResults}>No results found...</Text>;

const { padding } = CorValues;

const styles = StyleSheet.create({
  list: { backgroundColor: bandColour, flex: 1 },
  content: { backgroundColor: colours.white, flexGrow: 1, paddingBottom: 20 },
  countRow: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: 6,
    paddingHorizontal: padding,
  },
  count: textStyle('large-semiBold-headingBlack'),
  update: textStyle('large-semiBold-linkBlue'),
  failure: { flex: 1, justifyContent: 'center' },
  noResults: { ...textStyle('extraLarge-regular-headingBlack'), padding: 20, textAlign: 'center' },
});
