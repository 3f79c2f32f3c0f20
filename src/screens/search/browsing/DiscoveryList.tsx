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
  /** Its lists are still to be asked for. */
  isDue: boolean;
  navigation: NavigationHandle;
  /** How far the current list is scrolled, for the header above it. */
  scrolled: Animated.Value;
}

/** What a mode offers while nothing is searched. It lies under the header, which folds over it. */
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
          // The cards show by themselves what is on its way.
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
          // biome-ignore lint/suspicious/noArrayIndexKey: each card has its fixed place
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
