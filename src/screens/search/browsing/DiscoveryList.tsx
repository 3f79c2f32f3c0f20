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
import { LoadFailed } from '@/ui_kit/lists/LoadFailed';
import { haveAllFailed, loadLists } from '../../discovery/storedLists';
import { glideTo } from '../foldedHeader';
import { headerHeight, SearchResultStyles } from '../SearchResultStyles';
import type { SearchMode } from '../searchModes';
import { discoveryCards } from './discoveryCards';
import { useCardsInReach } from './useCardsInReach';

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
  const offset = useRef(0);
  const { cards, isEmpty, noteHeight, noteOffset } = useCardsInReach(
    discoveryCards[mode.key],
    isDue,
  );
  const isLost = useSelector((state) => haveAllFailed(state, mode.key));
  const load = () => loadLists(mode.key);
  const isTopWanted = useSelector(({ search }) => search.clearSearchTrigger);

  useEffect(() => {
    if (isTopWanted) list.current?.scrollTo({ y: 0 });
  }, [isTopWanted]);

  useEffect(() => {
    if (!isCurrent) return;
    glideTo(scrolled, offset.current);
    return () => glideTo(scrolled, 0);
  }, [isCurrent, scrolled]);

  return (
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps={mode.key === 'podcasts' ? 'handled' : 'never'}
      onScroll={({ nativeEvent }) => {
        offset.current = nativeEvent.contentOffset.y;
        noteOffset(offset.current);
        if (isCurrent) scrolled.setValue(offset.current);
      }}
      ref={list}
      refreshControl={
        <RefreshControl
          onRefresh={load}
          progressViewOffset={headerHeight}
          // The cards show their own loading state.
          refreshing={false}
        />
      }
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={SearchResultStyles.list}
    >
      {isLost && (
        <LoadFailed
          onRetry={load}
          style={styles.failure}
          title="Suggestions could not be loaded."
        />
      )}
      <View onLayout={({ nativeEvent }) => noteHeight(nativeEvent.layout.height)}>
        {cards.map((Card, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the order of the cards is fixed
          <Card isDue={isDue} isFailureSaid={isLost} key={index} navigation={navigation} />
        ))}
      </View>
      {isEmpty && !isLost && <Text style={styles.invitation}>{mode.invitation}</Text>}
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
