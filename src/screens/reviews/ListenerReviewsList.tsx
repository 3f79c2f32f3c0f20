import { type ReactElement, useEffect, useRef } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import { numOfItemsPerPage } from '@/core/constants/lists';
import type { NavigationHandle } from '@/core/navigation';
import type { ID } from '@/core/records/ids';
import { dispatch } from '@/core/store';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { images } from '@/ui_kit/images/images';
import { EmptyState } from '@/ui_kit/lists/EmptyState';
import type { ListHandle } from '@/ui_kit/lists/LoadMoreList';
import { Placeholders } from '@/ui_kit/lists/placeholders';
import { RowList } from '@/ui_kit/lists/RowList';
import { Placeholder } from '@/ui_kit/loading/Placeholder';
import { ListenerEntry } from './ListenerEntry';
import type { ReviewMode } from './reviewModes';
import { useListenerReviews } from './useListenerReviews';

type Props = (
  | { isPodcast: true; podcastID: ID; displayOnEpisodePage?: false }
  | { isPodcast?: false; episodeID: ID; displayOnEpisodePage?: boolean }
) & {
  navigation: NavigationHandle;
  /**
   * When this becomes true, the list scrolls to lift a text field in its header above the keyboard.
   */
  scrollList?: boolean;
  renderHeader?: () => ReactElement;
  /** Called on every pull-to-refresh, before the list reloads. */
  refreshHeaderHandler?: () => void;
};

export const listenersPicture = images['final-images/friends-listened.png'];

/** The listeners of an episode or a show, with their reviews. The user's own reviews come first. */
export function ListenerReviewsList(props: Props) {
  const { navigation, displayOnEpisodePage, scrollList, renderHeader, refreshHeaderHandler } =
    props;
  const itemID = props.isPodcast ? props.podcastID : props.episodeID;
  const ofEpisode = displayOnEpisodePage ? 'episode_page' : 'episode';
  const mode: ReviewMode = props.isPodcast ? 'podcast' : ofEpisode;
  const { own, others, ...loadStatus } = useListenerReviews(mode, itemID);

  const list = useRef<ListHandle>(null);
  const lift = AppManager.getPercentageHeight(100) / 3;
  useEffect(() => {
    if (scrollList) list.current?.scrollTo(lift);
  }, [scrollList, lift]);

  const refresh = () => {
    refreshHeaderHandler?.();
    loadStatus.refresh();
  };
  const leaveIfEmpty = (count: number) => count === 0 && AppManager.goBackPage(1, navigation);
  const afterRemoval = () => {
    if (mode === 'episode') {
      dispatch(getReviewsForEpisodePage(itemID, 0, false, numOfItemsPerPage, leaveIfEmpty));
    } else if (mode === 'episode_page' && list.current) {
      refresh();
    }
  };

  return (
    <RowList
      loadStatus={loadStatus}
      empty={
        displayOnEpisodePage ? null : (
          <EmptyState heading="No listeners yet" imageSource={listenersPicture} />
        )
      }
      failure="The listeners could not be loaded."
      growsByScrollingOnly
      hasFields={displayOnEpisodePage}
      header={renderHeader?.()}
      keyOf={({ feed_item_id }) => feed_item_id}
      // Extra padding lets the list scroll by `lift` even when there are few reviews.
      listContainerStyles={{ paddingBottom: scrollList ? lift : CorValues.padding }}
      morePlaceholder={<ListenerPlaceholders count={3} />}
      onRefresh={refresh}
      placeholder={<FirstListenerPlaceholders />}
      ref={list}
      renderRow={(review, index) => (
        <ListenerEntry
          isOwn={index < own.length}
          mode={mode}
          navigation={navigation}
          onRemoved={afterRemoval}
          review={review}
        />
      )}
      rows={[...own, ...others]}
    />
  );
}

const Row = ({ bars }: { bars: DimensionValue[] }) => (
  <View style={styles.row}>
    <Placeholder height={50} radius={25} width={50} />
    <View style={styles.bars}>
      {bars.map((width) => (
        <Placeholder height={15} key={String(width)} width={width} />
      ))}
    </View>
  </View>
);

const ListenerPlaceholders = ({ count }: { count: number }) => (
  <Placeholders count={count}>
    <Row bars={['90%', '80%']} />
  </Placeholders>
);

/** Shown while the first page loads. */
const FirstListenerPlaceholders = () => (
  <>
    <Row bars={['50%']} />
    <ListenerPlaceholders count={11} />
  </>
);

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: CorValues.padding,
    paddingVertical: 12,
  },
  bars: { flex: 1, gap: 8 },
});
