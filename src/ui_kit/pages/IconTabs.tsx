import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props<Name> {
  label?: string;
  tabs: readonly Name[];
  active: Name;
  toggle: (name: Name) => void;
  renderIcon: (name: Name, look: 'on' | 'off') => ReactNode;
}

/** Underlined tabs with icons in a page's header. They switch on a press only, not on a swipe. */
export function IconTabs<Name extends string>({
  label,
  tabs,
  active,
  toggle,
  renderIcon,
}: Props<Name>) {
  // In a narrow window, four labels in the large font would touch.
  const size = useNarrowWindow() && tabs.length > 3 ? 'medium' : 'large';
  return (
    <View aria-label={label} role="tablist" style={styles.row}>
      {tabs.map((name) => {
        const isActive = name === active;
        return (
          <Touchable
            aria-selected={isActive}
            key={name}
            onPress={() => isActive || toggle(name)}
            role="tab"
            style={styles.tab}
          >
            {renderIcon(name, isActive ? 'on' : 'off')}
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
  tab: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 5, justifyContent: 'center' },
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
