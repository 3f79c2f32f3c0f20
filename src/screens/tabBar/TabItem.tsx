import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { isMotionReduced } from '@/core/motion/isMotionReduced';
import { useNativeDriver } from '@/core/motion/nativeDriver';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { CountBadge } from './CountBadge';
import type { TabIconSource } from './tabIcons';
import { TabIcon } from './tabIcons/TabIcon';

interface Props {
  source: TabIconSource;
  /** The label, which is also the tab's name. */
  text: string;
  /** The name of the selected tab. */
  active: string | undefined;
  numberIconRequired?: boolean;
  displaynumber?: number;
}

export function TabItem({
  source,
  text,
  active,
  numberIconRequired = false,
  displaynumber,
}: Props) {
  const isActive = active === text;
  const progress = useProgress(isActive);
  return (
    <View style={tabBarStyles.tabItem}>
      <TabIcon isActive={isActive} progress={progress} size={25} source={source} />
      <Text
        numberOfLines={1}
        style={[tabBarStyles.label, { color: isActive ? colours.black : colours.tabTextGrey }]}
      >
        {text}
      </Text>
      <View style={tabBarStyles.numberIcon}>
        {numberIconRequired && <CountBadge displayNumber={displaynumber} />}
      </View>
    </View>
  );
}

/** Animates to 1 when the tab is selected, and resets to 0 when it is deselected. */
function useProgress(isActive: boolean): Animated.Value {
  const [progress] = useState(() => new Animated.Value(isActive ? 1 : 0));
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (wasActive.current === isActive) return;
    wasActive.current = isActive;
    if (!isActive || isMotionReduced()) {
      progress.setValue(isActive ? 1 : 0);
      return;
    }
    Animated.timing(progress, {
      toValue: 1,
      duration: 1000,
      easing: Easing.out(Easing.quad),
      useNativeDriver,
    }).start();
  }, [isActive, progress]);
  return progress;
}

/** Also the styles of the bar around the tabs. */
export const tabBarStyles = StyleSheet.create({
  tabContainer: { backgroundColor: colours.tabGrey },
  tabMenu: {
    alignItems: 'center',
    flexDirection: 'row',
    paddingHorizontal: CorValues.padding,
  },
  tabItemWrapper: { flex: 1, paddingVertical: CorValues.padding },
  // The bottom safe-area inset already provides enough space.
  aboveKeys: { paddingBottom: 6 },
  tabItem: { alignItems: 'center', justifyContent: 'flex-end' },
  // Positioned from the centre, so that the badge stays beside the icon however wide the tab is.
  numberIcon: { left: '50%', marginLeft: 3, position: 'absolute', top: -3, zIndex: 1 },
  label: { ...textStyle('small-semiBold-tabGrey'), marginTop: CorValues.padding / 3 },
});
