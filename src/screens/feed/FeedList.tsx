import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { type ColorValue, StyleSheet, View } from 'react-native';
import { feedLocations } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { setScrollToTopOfFeed } from '@/state/feed/FeedActionCreators';
import type { FeedListLocation } from '@/state/feed/feeds';
import type { FeedItem } from '@/state/feed/records';
import type { ListHandle, ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { overBackdrop, PullBackdrop } from '@/ui_kit/lists/PullBackdrop';
import { RowList } from '@/ui_kit/lists/RowList';
import { PostCard } from '../posts/PostCard';
import { PostPlaceholders } from '../posts/PostPlaceholders';
import { PostShareMenu } from '../posts/PostShareMenu';
import { EmptyFeed } from './EmptyFeed';
import { feedModeIn, feedModes } from './feedModes';
import { postsForFling } from './flingPrefetch';
import { SuggestedPeopleCarousel } from './SuggestedPeopleCarousel';
import { TeamPicksCarousel } from './TeamPicksCarousel';
import { useFeed } from './useFeed';
import { useRenewal } from './useRenewal';

interface Props {
  navigation: NavigationHandle;
  feedLocation?: FeedListLocation;
  /** The user or group whose posts a "particular_user" or "particular_group" feed shows. */
  particularUserID?: number;
  particularGroupID?: number;
  /** Rendered above the posts in every load state, and scrolls with them. */
  renderHeader?: () => ReactNode;
  /** The header contains text inputs, which must stay above the keyboard. */
  hasFields?: boolean;
  /** The colour that iOS shows above the list during pull-to-refresh. */
  headerColour?: ColorValue;
  /** While this or `parentLoading` is true, placeholders replace the posts. */
  headerLoading?: boolean;
  parentLoading?: boolean;
  /** The empty state of a group invites a member to post. */
  isGroupMember?: boolean;
  /** Also called on pull-to-refresh. */
  headerRefreshHandler?: () => void;
  onScroll?: (event: ScrollEvent) => void;
}

const { FEED_FOLLOWING, FEED_EVERYONE } = feedLocations;

/** The posts of one feed. Other screens reload it with `outdatePosts` or `setRefreshTrigger`. */
export function FeedList({
  navigation,
  feedLocation = 'feed_everyone',
  particularUserID,
  particularGroupID,
  renderHeader,
  hasFields,
  headerColour = white,
  headerLoading = false,
  parentLoading = false,
  isGroupMember = false,
  headerRefreshHandler,
  onScroll,
}: Props) {
  const { posts, ...feed } = useFeed(feedLocation, particularUserID ?? particularGroupID);
  const isRefreshing = feed.state === 'refreshing';
  const isWaiting = headerLoading || parentLoading;
  const state = isWaiting && !isRefreshing ? 'loading' : feed.state;
  const list = useScrollToTop(feedLocation, feed.version, isRefreshing);
  const notePosition = useRenewal(feed.renew);

  const refresh = () => {
    feed.refresh();
    headerRefreshHandler?.();
  };
  const prefetch = ({ nativeEvent }: ScrollEvent) => {
    const count = postsForFling(nativeEvent);
    if (count > 0 && posts.length > 0) feed.loadMore?.(count);
  };

  const hasCarousels = feedLocation === FEED_FOLLOWING || feedLocation === FEED_EVERYONE;
  const renderPost = (post: FeedItem, index: number) => (
    <>
      {hasCarousels && index === 2 && <SuggestedPeopleCarousel navigation={navigation} />}
      {hasCarousels && index === 5 && <TeamPicksCarousel navigation={navigation} />}
      {!post.isUnfollowed && (
        <PostCard feedLocation={feedLocation} navigation={navigation} post={post} />
      )}
    </>
  );

  return (
    <View style={styles.list} testID={`feed-list-${feedLocation}`}>
      <RowList
        loadStatus={{ ...feed, state }}
        empty={
          <EmptyFeed
            feedLocation={feedLocation}
            isGroupMember={isGroupMember}
            navigation={navigation}
          />
        }
        failure="The posts could not be loaded."
        hasFields={hasFields}
        hasHeavyRows
        header={
          <View>
            <PullBackdrop colour={headerColour} />
            {renderHeader?.()}
          </View>
        }
        keyOf={keyOf}
        loadMoreThreshold={50}
        morePlaceholder={<PostPlaceholders />}
        onDragEndHandler={prefetch}
        onRefresh={state === 'loading' ? undefined : refresh}
        onScrollHandler={(event) => {
          notePosition(event);
          onScroll?.(event);
        }}
        placeholder={<PostPlaceholders count={isRefreshing ? 5 : 4} />}
        ref={list}
        refreshControlStyles={overBackdrop(headerColour, isRefreshing)}
        renderRow={renderPost}
        rows={isWaiting ? undefined : posts}
      />
      <PostShareMenu feedLocation={feedLocation} navigation={navigation} />
    </View>
  );
}

const keyOf = ({ feed_item_id }: FeedItem) => feed_item_id;

/**
 * Scrolls the list to the top when the feed starts anew, and when the Feed tab that shows it is pressed
 * again.
 */
function useScrollToTop(feedLocation: FeedListLocation, version: object, isRefreshing: boolean) {
  const list = useRef<ListHandle>(null);
  const isRequested = useSelector(
    (state) =>
      state.newFeed.scrollToTopOfFeedPage &&
      feedModes[feedModeIn(state)]?.feedLocation === feedLocation,
  );
  useEffect(() => {
    if (!isRequested) return;
    list.current?.scrollTo(0);
    dispatch(setScrollToTopOfFeed());
  }, [isRequested]);
  const showStart = useEffectEvent((_of: object) => {
    // During pull-to-refresh the list is at its top, and iOS would hide the spinner.
    if (!isRefreshing) list.current?.scrollTo(0, false);
  });
  useEffect(() => showStart(version), [version]);
  return list;
}

const { white } = colours;

const styles = StyleSheet.create({
  list: { backgroundColor: white, flex: 1 },
});
