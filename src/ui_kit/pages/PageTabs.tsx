import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { SceneRendererProps } from 'react-native-tab-view';
import { colours } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props<Page> extends SceneRendererProps {
  pages: readonly Page[];
  current: number;
  height: number;
  onFocus?: () => void;
  /** Renders the content of a tab. */
  children: (page: Page, isCurrent: boolean) => ReactNode;
}

/** The tab bar of `SwipePages`. The current tab's underline follows a swipe. */
export function PageTabs<Page extends { key: string; label: string }>({
  pages,
  current,
  height,
  onFocus,
  position,
  layout,
  jumpTo,
  children,
}: Props<Page>) {
  const width = layout.width / pages.length;
  return (
    <View role="tablist" style={[styles.row, { height }]}>
      {pages.map((page, index) => (
        <Touchable
          aria-label={page.label}
          aria-selected={index === current}
          key={page.key}
          onFocus={onFocus}
          onPress={() => jumpTo(page.key)}
          role="tab"
          style={styles.tab}
        >
          {children(page, index === current)}
        </Touchable>
      ))}
      <Animated.View
        style={[
          styles.indicator,
          { transform: [{ translateX: Animated.multiply(position, width) }], width },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'center' },
  indicator: {
    backgroundColor: colours.black,
    bottom: 0,
    height: 2,
    left: 0,
    position: 'absolute',
  },
});
