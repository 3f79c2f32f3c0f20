import { Animated, StyleSheet, View } from 'react-native';
import type { SceneRendererProps } from 'react-native-tab-view';
import { Text } from '@/core/text/Text';
import { colours } from '@/core/theme';
import { Touchable } from '@/ui_kit/buttons/Touchable';
import { AppImage } from '@/ui_kit/images/AppImage';
import { SearchResultStyles, tabHeight } from './SearchResultStyles';
import { searchModes } from './searchModes';

interface Props extends SceneRendererProps {
  current: number;
  /** The keyboard may reach a tab that is folded away. */
  onFocus: () => void;
}

/** The modes side by side, the current one underlined. The line follows a swipe. */
export function ModeTabs({ current, onFocus, position, layout, jumpTo }: Props) {
  const width = layout.width / searchModes.length;
  return (
    <View role="tablist" style={styles.row}>
      {searchModes.map(({ key, label, icons }, index) => {
        const isCurrent = index === current;
        return (
          <Touchable
            aria-label={label}
            aria-selected={isCurrent}
            key={key}
            onFocus={onFocus}
            onPress={() => jumpTo(key)}
            role="tab"
            style={styles.tab}
          >
            <AppImage
              source={isCurrent ? icons.on : icons.off}
              style={SearchResultStyles.tabIcon}
            />
            <Text
              style={isCurrent ? SearchResultStyles.currentTabLabel : SearchResultStyles.tabLabel}
            >
              {label}
            </Text>
          </Touchable>
        );
      })}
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
  row: { flexDirection: 'row', height: tabHeight },
  tab: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'center' },
  indicator: {
    backgroundColor: colours.black,
    bottom: 0,
    height: 2,
    left: 0,
    position: 'absolute',
  },
});
