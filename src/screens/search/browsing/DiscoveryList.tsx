/*
 * Draws a mode's cards in a scroll view, reports its scrolling to the collapsing header, and
 * handles refresh and failure. useIncrementalCards supplies the cards to draw and is fed the
 * measured content height and the scroll offset. If the mode's lists have all failed, a retry
 * panel appears above the cards and the invitation is held back. The component is memoised, so a
 * parent render with unchanged props, such as one caused by typing, does not redraw the cards.
 */
import { memo, useEffect, useRef } from 'react';
import {
  type Animated,
  RefreshControl,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  View,
} from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { failureReporter } from '@/core/toast/failureReporter';
import { LoadFailed } from '@/ui_kit/loading/LoadFailed';
import { haveAllFailed, loadLists } from '../../discovery/storedLists';
import { animateHeaderTo } from '../collapsingHeader';
import { headerHeight, SearchResultStyles } from '../SearchResultStyles';
import type { SearchMode } from '../searchModes';
import { discoveryCards } from './discoveryCards';
import { useIncrementalCards } from './useIncrementalCards';

interface Props {
  mode: SearchMode;
  isCurrent: boolean;
  /** The mode's lists haven't been requested yet. */
  isDue: boolean;
  navigation: NavigationHandle;
  /** The scroll offset of the current mode's list, which collapses the header. */
  scrolled: Animated.Value;
}

/** A mode's discovery cards, shown while there is no search term. They scroll under the header. */
export const DiscoveryList = memo(function DiscoveryList({
  mode,
  isCurrent,
  isDue,
  navigation,
  scrolled,
}: Props) {
  const list = useRef<ScrollViewInstance>(null);
  // Each list remembers its own position here, so the header can return to it when the list
  // becomes current again. A ref avoids a render for each scroll event.
  const offset = useRef(0);
  // The card function is passed on without being called, which leaves it to the hook when the
  // mode's cards are evaluated.
  const { cards, isEmpty, onContentHeight, onScrollOffset } = useIncrementalCards(
    discoveryCards[mode.key],
    isDue,
  );
  // Before the first request there is nothing that could have failed, so isDue rules out the error
  // display whatever the stored state says.
  const isFailed = useSelector((state) => !isDue && haveAllFailed(state, mode.key));
  const load = () => loadLists(mode.key);
  // Used for pull to refresh only. The retry button calls load directly, since the failure panel
  // it sits in already shows the error.
  const refresh = async () => {
    const reportFailure = failureReporter();
    // The cards keep their rows, so without an error they would look refreshed.
    if (!(await load())) reportFailure();
  };
  const shouldScrollToTop = useSelector(({ search }) => search.clearSearchTrigger);

  // Acts only when the flag goes up. Its return to false runs the effect again without scrolling.
  useEffect(() => {
    if (shouldScrollToTop) list.current?.scrollTo({ y: 0 });
  }, [shouldScrollToTop]);

  // Suppose list A at offset 300 gives way to list B at 120 in one commit. React runs A's cleanup
  // first, animating towards 0, and then B's effect, animating towards 120, so the header ends up
  // matching B.
  useEffect(() => {
    if (!isCurrent) return;
    animateHeaderTo(scrolled, offset.current);
    return () => animateHeaderTo(scrolled, 0);
  }, [isCurrent, scrolled]);

  return (
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps={mode.key === 'podcasts' ? 'handled' : 'never'}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
        // Reported whether or not this list is current, unlike the shared value below, which a
        // list in the background must not overwrite.
        onScrollOffset(offset.current);
        if (isCurrent) scrolled.setValue(offset.current);
      }}
      ref={list}
      refreshControl={
        <RefreshControl
          onRefresh={refresh}
          progressViewOffset={headerHeight}
          // The cards show their own loading state.
          refreshing={false}
        />
      }
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={SearchResultStyles.list}
    >
      {isFailed && (
        <LoadFailed
          onRetry={load}
          style={styles.failure}
          title="Suggestions could not be loaded."
        />
      )}
      <View onLayout={({ nativeEvent }) => onContentHeight(nativeEvent.layout.height)}>
        {cards.map((Card, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the order of the cards is fixed
          <Card isDue={isDue} isErrorShown={isFailed} key={index} navigation={navigation} />
        ))}
      </View>
      {isEmpty && !isFailed && <Text style={styles.invitation}>{mode.invitation}</Text>}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  content: { paddingTop: headerHeight },
  failure: { paddingVertical: 48 },
  invitation: {
    ...textStyle('large-regular-darkTextGrey'),
    paddingHorizontal: 24,
    paddingVertical: 48,
    textAlign: 'center',
  },
});
