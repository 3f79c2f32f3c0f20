import { StyleSheet } from 'react-native';
import { podcastTags } from '@/core/constants/labels';
import { navigablePages } from '@/core/constants/places';
import { dispatch } from '@/core/store';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getPodcastsByTag } from '@/state/discovery/SearchActionCreators';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import { RowList } from '@/ui_kit/lists/RowList';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import type { PageProps } from '../page';
import { PodcastGridTile } from './PodcastGridTile';

/** The shows of one category. */
export function DiscoverPodcastsPage({ navigation, route }: PageProps<'DiscoverPodcastsPage'>) {
  const { currentTag = null } = route.params;
  const shows = useGrowingList({
    of: currentTag,
    step: 10,
    ask: (count) => dispatch(getPodcastsByTag(String(currentTag), count)),
    rowsOf: (answer) => answer,
    // The server doesn't mark the last page, and a short response doesn't prove that it is the
    // last.
    isLast: () => false,
  });
  const open = (podcastID: number) =>
    AppManager.gotoPage(navigablePages.podcastDetails, { podcastID }, false, navigation);

  return (
    <ScreenWrapper
      headerTitle={currentTag ? podcastTags[currentTag] : 'RECOMMENDED'}
      leftButton={AppManager.getHeaderButtonObject(images['final-images/back-arrow.png'], () =>
        AppManager.goBackPage(1, navigation),
      )}
    >
      <RowList
        columns={2}
        loadStatus={shows}
        empty={<Notice heading="No recommended podcasts at the moment." />}
        failure="These podcasts could not be loaded."
        growsByScrollingOnly
        keyOf={({ podcast_id }) => podcast_id}
        listContainerStyles={styles.grid}
        placeholder={<Notice heading="Loading podcasts..." />}
        renderRow={({ podcast_id, image, title }) => (
          <PodcastGridTile
            coverImage={image}
            itemID={podcast_id}
            itemPressed={open}
            mainTitle={title}
          />
        )}
        rows={shows.rows}
      />
    </ScreenWrapper>
  );
}

const Notice = ({ heading }: { heading: string }) => (
  <EmptyState
    heading={heading}
    imageSource={images['final-images/headphones-icon-black.png']}
    style={styles.notice}
  />
);

const styles = StyleSheet.create({
  grid: { paddingHorizontal: CorValues.halfPadding },
  notice: { flexGrow: 1 },
});
