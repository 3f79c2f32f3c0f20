import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/ui_kit/buttons/Touchable';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

export type GroupTab = 'Feed' | 'About';

const tabs: { name: GroupTab; on: ImageRequireSource; off: ImageRequireSource }[] = [
  {
    name: 'Feed',
    on: require('../../../../final-assets/images/profile-tabs/feed-headphone-tab-active.png'),
    off: require('../../../../final-assets/images/profile-tabs/feed-headphone-tab-inactive.png'),
  },
  {
    name: 'About',
    on: require('../../../../final-assets/images/group-page/group-about-tab-logo.png'),
    off: require('../../../../final-assets/images/group-page/group-about-tab-inactive.png'),
  },
];

interface Props {
  active: GroupTab;
  toggle: (tab: GroupTab) => void;
}

export const GroupTabSwitch = ({ active, toggle }: Props) => (
  <View role="tablist" style={styles.row}>
    {tabs.map(({ name, on, off }) => {
      const isActive = name === active;
      return (
        <Touchable
          aria-selected={isActive}
          key={name}
          onPress={() => isActive || toggle(name)}
          role="tab"
          style={styles.tab}
        >
          <ScaledIcon source={isActive ? on : off} />
          <Text style={textStyle(`large-${isActive ? 'semiBold' : 'medium'}-headingBlack`)}>
            {name}
          </Text>
          <View style={[styles.underline, isActive && styles.active]} />
        </Touchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 50 },
  tab: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 5, justifyContent: 'center' },
  underline: {
    backgroundColor: colours.iconGrey,
    bottom: 0,
    height: 0.5,
    left: 0,
    position: 'absolute',
    right: 0,
  },
  active: { backgroundColor: colours.black, height: 2.25 },
});
