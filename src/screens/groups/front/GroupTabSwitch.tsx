import type { ImageRequireSource } from 'react-native';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { sharedPictures } from '@/ui_kit/images/sharedPictures';
import { IconTabs } from '@/ui_kit/pages/IconTabs';

export type GroupTab = 'Feed' | 'About';

const icons: Record<GroupTab, Record<'on' | 'off', ImageRequireSource>> = {
  Feed: sharedPictures.feedTab,
  About: {
    on: require('../../../../final-assets/images/group-page/group-about-tab-logo.png'),
    off: require('../../../../final-assets/images/group-page/group-about-tab-inactive.png'),
  },
};

interface Props {
  active: GroupTab;
  toggle: (tab: GroupTab) => void;
}

export const GroupTabSwitch = (props: Props) => (
  <IconTabs
    {...props}
    renderIcon={(name, look) => <ScaledIcon source={icons[name][look]} />}
    tabs={['Feed', 'About']}
  />
);
