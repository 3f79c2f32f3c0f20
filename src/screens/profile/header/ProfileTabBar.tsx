import { type ImageRequireSource, StyleSheet } from 'react-native';
import { AppImage } from '@/ui_kit/images/AppImage';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { IconTabs } from '@/ui_kit/pages/IconTabs';
import type { ViewName } from '../views';

const icons: Record<ViewName, Record<'on' | 'off', ImageRequireSource>> = {
  Feed: sharedPictures.feedTab,
  Groups: sharedPictures.groupsTab,
  Shows: {
    on: require('../../../../final-assets/images/tab-icons/shows-on.png'),
    off: require('../../../../final-assets/images/tab-icons/shows-off.png'),
  },
  Lists: {
    on: require('../../../../final-assets/images/tab-icons/lists-on.png'),
    off: require('../../../../final-assets/images/tab-icons/lists-off.png'),
  },
};

interface Props {
  tabs: ViewName[];
  active: ViewName;
  toggle: (name: ViewName) => void;
}

export const ProfileTabBar = (props: Props) => (
  <IconTabs
    {...props}
    renderIcon={(name, look) => <AppImage source={icons[name][look]} style={styles.icon} />}
    label="Profile views"
  />
);

const styles = StyleSheet.create({ icon: { height: 20, width: 20 } });
