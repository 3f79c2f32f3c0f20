import type { SceneRendererProps } from 'react-native-tab-view';
import { Text } from '@/core/text/Text';
import { AppImage } from '@/ui_kit/images/AppImage';
import { PageTabs } from '@/ui_kit/pages/PageTabs';
import { SearchResultStyles, tabHeight } from './SearchResultStyles';
import { searchModes } from './searchModes';

interface Props extends SceneRendererProps {
  current: number;
  /** Called on keyboard focus, which can reach a tab while the header is collapsed. */
  onFocus: () => void;
}

/** The tabs of the search modes, each with an icon and a label. */
export const ModeTabs = (tabs: Props) => (
  <PageTabs {...tabs} height={tabHeight} pages={searchModes}>
    {({ label, icons }, isCurrent) => (
      <>
        <AppImage source={isCurrent ? icons.on : icons.off} style={SearchResultStyles.tabIcon} />
        <Text style={isCurrent ? SearchResultStyles.currentTabLabel : SearchResultStyles.tabLabel}>
          {label}
        </Text>
      </>
    )}
  </PageTabs>
);
