import { StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/ui_kit/buttons/Touchable';
import { AppImage } from '@/ui_kit/images/AppImage';
import { type ViewName, viewIcons } from '../views';

interface Props {
  tabs: ViewName[];
  active: ViewName;
  toggle: (name: ViewName) => void;
}

export function ProfileTabBar({ tabs, active, toggle }: Props) {
  // Four names in large letters would touch each other there.
  const size = useNarrowWindow() && tabs.length > 3 ? 'medium' : 'large';
  return (
    <View aria-label="Profile views" role="tablist" style={styles.row}>
      {tabs.map((name) => {
        const isActive = name === active;
        return (
          <Touchable
            aria-selected={isActive}
            key={name}
            onPress={isActive ? undefined : () => toggle(name)}
            role="tab"
            style={styles.tab}
          >
            <AppImage source={viewIcons[name][isActive ? 'on' : 'off']} style={styles.icon} />
            <Text style={textStyle(`${size}-${isActive ? 'semiBold' : 'medium'}-headingBlack`)}>
              {name}
            </Text>
            <View style={[styles.underline, isActive && styles.activeUnderline]} />
          </Touchable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 50 },
  tab: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'center' },
  icon: { height: 20, marginRight: 5, width: 20 },
  underline: {
    borderBottomColor: colours.iconGrey,
    borderBottomWidth: 0.5,
    bottom: 0,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  activeUnderline: { borderBottomColor: colours.black, borderBottomWidth: 2.25 },
});
