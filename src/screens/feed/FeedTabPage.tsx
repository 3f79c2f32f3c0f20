import { useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { setFeedTabMode } from '@/core/appState/actions';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch, getState, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { SafeAreaStrip } from '@/ui_kit/frames/SafeAreaStrip';
import type { ScrollEvent } from '@/ui_kit/lists/LoadMoreList';
import { PageTabs } from '@/ui_kit/pages/PageTabs';
import { SwipePages } from '@/ui_kit/pages/SwipePages';
import { RateAppPrompt } from '@/ui_kit/RateAppPrompt';
import { FeedHeader } from './FeedHeader';
import { FeedList } from './FeedList';
import { feedModeIn, feedModes } from './feedModes';
import { useNewSuggestions } from './SuggestedPeopleCarousel';

function changeMode(mode: number): void {
  if (mode === feedModeIn(getState())) return;
  RateAppPrompt();
  dispatch(setFeedTabMode(mode));
}

/** Three swipeable feeds: the people whom the user follows, everyone, and the user's groups. */
export function FeedTabPage({ navigation }: { navigation: NavigationHandle }) {
  const current = useSelector(feedModeIn);
  const [scrolled] = useState(() => new Animated.Value(0));
  const onScroll = ({ nativeEvent }: ScrollEvent) => scrolled.setValue(nativeEvent.contentOffset.y);
  // Not loaded by the carousel itself, which mounts again whenever it is scrolled back into view.
  useNewSuggestions();

  return (
    <View style={styles.page}>
      <SafeAreaStrip colour={colours.white} edge="top" />
      <FeedHeader navigation={navigation} scrolled={scrolled} />
      <SwipePages
        current={current}
        onChange={changeMode}
        pages={feedModes}
        renderTabs={(tabs) => (
          <View style={styles.tabs}>
            <PageTabs {...tabs} current={current} height={50} pages={feedModes}>
              {({ label }, isCurrent) => (
                <Text style={isCurrent ? styles.currentLabel : styles.label}>{label}</Text>
              )}
            </PageTabs>
          </View>
        )}
      >
        {({ feedLocation }) => (
          <FeedList feedLocation={feedLocation} navigation={navigation} onScroll={onScroll} />
        )}
      </SwipePages>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colours.white, flex: 1 },
  tabs: { borderBottomColor: colours.sectionBorderColor, borderBottomWidth: 1 },
  label: textStyle('large-regular-headingBlack'),
  currentLabel: textStyle('large-bold-black'),
});
