/*
 * Draws the row of tab buttons from the list of route names and reports a press as an index into
 * that list. The selected tab and the unread count come from the store, so a press changes the
 * highlight only once the store's tab index changes. The bar disappears while the keyboard is
 * shown.
 */
import { View } from 'react-native';
import { useKeyboardShown } from '@/core/device/useKeyboardShown';
import { type HomeTabIndex, homeTabRouteNames } from '@/core/navigation/homeTabs';
import { useSelector } from '@/core/store';
import { colours } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { BelowPage, useBottomInset } from '@/ui_kit/frames/BottomInset';
import { TabItem, tabBarStyles } from './TabItem';
import { tabIcons } from './tabIcons';

/** The five tab buttons, with the unread count on the Alerts tab. */
export function HomeTabs({ onPress }: { onPress: (tab: HomeTabIndex) => void }) {
  // A name and not an index, because TabItem finds out whether it is selected by comparing this
  // value with its own label.
  const selected = useSelector(({ app }) => homeTabRouteNames[app.homeTabIndex]);
  const unread = useSelector(({ notifications }) => notifications.numberOfAlerts);
  const isAboveKeys = useBottomInset() > 0;
  // This return must stay below the other hooks: React needs the same hooks in the same order on
  // each render, whether or not the keyboard is up.
  if (useKeyboardShown()) return null;
  return (
    <View style={tabBarStyles.tabContainer}>
      <View role="tablist" style={tabBarStyles.tabMenu} testID="home-tabs">
        {homeTabRouteNames.map((name, index) => {
          // Every item receives the count, but only this one shows it. With 3 unread the label
          // read aloud is "Alerts, 3 unread"; at zero it is just "Alerts".
          const isCounted = name === 'Alerts';
          return (
            <Touchable
              aria-label={isCounted && unread ? `${name}, ${unread} unread` : name}
              aria-selected={name === selected}
              key={name}
              onPress={() => onPress(index as HomeTabIndex)}
              role="tab"
              style={[tabBarStyles.tabItemWrapper, isAboveKeys && tabBarStyles.aboveKeys]}
              testID={name === 'Profile' ? 'user-profile-page' : undefined}
            >
              <TabItem
                active={selected}
                displaynumber={unread}
                numberIconRequired={isCounted}
                source={tabIcons[name]}
                text={name}
              />
            </Touchable>
          );
        })}
      </View>
      <BelowPage colour={colours.tabGrey} />
    </View>
  );
}
