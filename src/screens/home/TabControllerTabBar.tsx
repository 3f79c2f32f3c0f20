import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { homePageTabs } from '@/core/constants/places';
import type { HomeTabIndex } from '@/core/navigation/homeTabs';
import { dispatch, getState } from '@/core/store';
import { PlayerHost } from '@/player/views/PlayerHost';
import { setScrollToTopOfFeed } from '@/state/feed/FeedActionCreators';
import { HomeTabs } from '../tabBar/HomeTabs';
import { useAccountDialogs } from './accountDialogs';
import { LinkAndPushHandler } from './LinkAndPushHandler';
import { selectHomeTab } from './selectHomeTab';
import { useHomeShell } from './useHomeShell';

/** The home shell's tab bar. Also hosts the player, the link handling and the shell's effects. */
export function TabControllerTabBar({ navigation }: Pick<BottomTabBarProps, 'navigation'>) {
  useHomeShell();
  useAccountDialogs();

  const press = (tab: HomeTabIndex) => {
    const isFeedAgain = tab === homePageTabs.feed && tab === getState().app.homeTabIndex;
    if (isFeedAgain) dispatch(setScrollToTopOfFeed());
    else selectHomeTab(navigation, tab);
  };

  return (
    <>
      <PlayerHost navigation={navigation} />
      <LinkAndPushHandler navigation={navigation} />
      <HomeTabs onPress={press} />
    </>
  );
}
