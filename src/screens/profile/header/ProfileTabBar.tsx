import { StyleSheet } from 'react-native';
import { AppImage } from '@/ui_kit/images/AppImage';
import { IconTabs } from '@/ui_kit/pages/IconTabs';
import { type ViewName, viewIcons } from '../views';

interface Props {
  tabs: ViewName[];
  active: ViewName;
  toggle: (name: ViewName) => void;
}

export const ProfileTabBar = (props: Props) => (
  <IconTabs
    {...props}
    renderIcon={(name, look) => <AppImage source={viewIcons[name][look]} style={styles.icon} />}
    label="Profile views"
  />
);

const styles = StyleSheet.create({ icon: { height: 20, width: 20 } });
