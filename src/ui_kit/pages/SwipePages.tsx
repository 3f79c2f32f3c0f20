import { type ReactNode, useRef } from 'react';
import { type SceneRendererProps, TabView } from 'react-native-tab-view';
import { getPercentageWidth } from '@/core/device/window';
import { ignoreClick } from '@/platform/gestures/ignoreClick';
import { SidePage } from './SidePage';
import { SwipeArrival } from './SwipeArrival';

interface Props<Page extends { key: string }> {
  pages: Page[];
  /** The index of the visible page. */
  current: number;
  onChange: (index: number) => void;
  /** Renders the tab bar above the pages; `jumpTo` takes a page's key. */
  renderTabs: (tabs: SceneRendererProps) => ReactNode;
  children: (page: Page, isCurrent: boolean) => ReactNode;
}

/** Pages side by side, switched by a swipe or by their tabs. Each page mounts when first shown. */
export function SwipePages<Page extends { key: string }>({
  pages,
  current,
  onChange,
  renderTabs,
  children,
}: Props<Page>) {
  const isReleased = useRef(false);
  return (
    <TabView
      initialLayout={{ width: getPercentageWidth(100) }}
      lazy
      navigationState={{ index: current, routes: pages }}
      onIndexChange={onChange}
      onSwipeEnd={() => {
        isReleased.current = true;
        ignoreClick();
      }}
      onSwipeStart={() => {
        isReleased.current = false;
      }}
      renderScene={({ route }) => (
        <SidePage isOffScreen={route !== pages[current]}>
          {children(route, route === pages[current])}
        </SidePage>
      )}
      renderTabBar={(tabs) => (
        <>
          <SwipeArrival
            current={current}
            isReleased={isReleased}
            onArrived={onChange}
            position={tabs.position}
          />
          {renderTabs(tabs)}
        </>
      )}
    />
  );
}
