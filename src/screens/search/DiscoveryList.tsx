/*
 * Draws one mode's cards in a scroll view and keeps the shared header position in step with it.
 * Each list remembers its own offset in a ref, while only the current list writes to the shared
 * animated value. A raised clearSearchTrigger in the store sends the list back to its top. The
 * invitation text appears when the cards together take up no height.
 */
import { useEffect, useRef, useState } from 'react';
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
import { discoveryCards } from './discoveryCards';
import { discoveryLoads } from './discoveryLoads';
import { glideTo } from './foldedHeader';
import { headerHeight, SearchResultStyles } from './SearchResultStyles';
import type { SearchMode } from './searchModes';

interface Props {
  mode: SearchMode;
  isCurrent: boolean;
  navigation: NavigationHandle;
  /** How far the current list is scrolled, for the header above it. */
  scrolled: Animated.Value;
}

/** What a mode offers while nothing is searched. It lies under the header, which folds over it. */
export function DiscoveryList({ mode, isCurrent, navigation, scrolled }: Props) {
  const list = useRef<ScrollViewInstance>(null);
  // Kept in a ref because it changes with each scroll event and nothing drawn here depends on it.
  const offset = useRef(0);
  // Cards may render nothing, so their number says little; the measured height of their container
  // decides instead.
  const [isEmpty, setIsEmpty] = useState(false);
  const isTopWanted = useSelector(({ search }) => search.clearSearchTrigger);

  useEffect(() => {
    if (isTopWanted) list.current?.scrollTo({ y: 0 });
  }, [isTopWanted]);

  useEffect(() => {
    // When two lists swap in one commit, React runs the cleanup of the old list before the effect
    // of the new one. The glide to 0 therefore comes first, and the glide to the new list's
    // remembered offset has the last word.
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
        if (isCurrent) scrolled.setValue(offset.current);
      }}
      ref={list}
      refreshControl={
        <RefreshControl
          onRefresh={discoveryLoads[mode.key]}
          progressViewOffset={headerHeight}
          // The cards show by themselves what is on its way.
          refreshing={false}
        />
      }
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={SearchResultStyles.list}
    >
      <View onLayout={({ nativeEvent }) => setIsEmpty(nativeEvent.layout.height === 0)}>
        {discoveryCards[mode.key].map((Card, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: each card has its fixed place
          <Card key={index} navigation={navigation} />
        ))}
      </View>
      {isEmpty && <Text style={styles.invitation}>{mode.invitation}</Text>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: headerHeight },
  invitation: {
    ...textStyle('large-regular-darkTextGrey'),
    paddingHorizontal: 24,
    paddingVertical: 48,
    textAlign: 'center',
  },
});
