import { ScrollView, StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { PageHeaderBar } from '@/ui_kit/headers/PageHeaderBar';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { LibrarySection } from './LibrarySection';
import { librarySections } from './librarySections';

/**
 * The Library tab. It renders from the store; `selectHomeTab` refreshes the lists when the tab is
 * selected.
 */
export const LibraryTabPage = ({ navigation }: { navigation: NavigationHandle }) => (
  <PageContainer>
    <PageHeaderBar
      leftImage={images['final-images/library-icon.png']}
      rightAction={() => AppManager.gotoPage(navigablePages.allDownloads, {}, false, navigation)}
      style={styles.bar}
      title="Library"
    >
      <Text style={styles.downloads}>View downloads</Text>
      <ScaledIcon size={0.6} source={images['final-images/view-downloads.png']} />
    </PageHeaderBar>
    <ScrollView showsVerticalScrollIndicator={false}>
      {librarySections.map((section) => (
        <LibrarySection key={section.name} navigation={navigation} section={section} />
      ))}
    </ScrollView>
  </PageContainer>
);

const styles = StyleSheet.create({
  bar: { borderBottomWidth: StyleSheet.hairlineWidth },
  downloads: { ...textStyle('regular-semiBold-headingBlack'), marginRight: 6 },
});
