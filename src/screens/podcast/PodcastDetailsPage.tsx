import { StyleSheet } from 'react-native';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { largeIcons } from '@/ui_kit/images/sharedPictures';
import type { PageProps } from '../page';
import { HomeTabBar } from '../tabBar/HomeTabBar';
import { bandColour } from './headStyles';
import { PodcastEpisodeList } from './PodcastEpisodeList';
import type { ShowKey } from './useShow';

export function PodcastDetailsPage({ navigation, route }: PageProps<'PodcastDetailsPage'>) {
  const { podcastID, itunesID = '' } = route.params;
  const showKey: ShowKey = podcastID
    ? { id: podcastID, kind: 'podcastId' }
    : { id: itunesID, kind: 'itunesId' };
  const goBack = () => AppManager.goBackPage(1, navigation);
  return (
    <>
      <PageContainer headerBgColour={bandColour}>
        <PressArea aria-label="Back" hitSlop={12} onPress={goBack} style={styles.bar}>
          <Arrow />
          <ScaledIcon source={largeIcons.microphone} />
          {/* An invisible second arrow keeps the microphone centred. */}
          <Arrow style={styles.unseen} />
        </PressArea>
        <PodcastEpisodeList navigation={navigation} onGone={goBack} showKey={showKey} />
      </PageContainer>
      <HomeTabBar navigation={navigation} />
    </>
  );
}

/** Sized to match the back arrow of other pages. */
const Arrow = ({ style }: { style?: { opacity: number } }) => (
  <ScaledIcon
    maxHeight={16}
    maxWidth={16}
    source={images['final-images/back-arrow.png']}
    style={style}
  />
);

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: bandColour,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: CorValues.padding,
    paddingVertical: CorValues.halfPadding,
  },
  unseen: { opacity: 0 },
});
