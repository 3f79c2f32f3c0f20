import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import type { NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { SmallImageHeader } from '@/ui_kit/headers/SmallImageHeader';
import type { PageProps } from '../page';
import { NotificationList } from './NotificationList';

export const EpisodesPage = ({ navigation }: PageProps<'EpisodesPage'>) => (
  <LatestPage heading="Latest Episodes" navigation={navigation} screen="new_episodes" />
);

export function LatestGroupActivityPage({
  navigation,
  route,
}: PageProps<'LatestGroupActivityPage'>) {
  const count = route.params.latestNotificationNum;
  const heading = `Group Activity ${count ? `(${count})` : ''}`;
  return <LatestPage heading={heading} navigation={navigation} screen="group" />;
}

const microphone: ImageRequireSource = require('../../../final-assets/images/mic-icon.png');

const emptyTexts = {
  new_episodes: {
    fact: 'You have no new episode notifications',
    advice: 'Subscribe to some podcasts to be notified when new episodes are released!',
  },
  group: {
    fact: 'You have no new group notifications',
    advice: 'Join some groups to be notified about their activities!',
  },
};

interface Props {
  heading: string;
  screen: keyof typeof emptyTexts;
  navigation: NavigationHandle;
}

const LatestPage = ({ heading, screen, navigation }: Props) => (
  <PageContainer>
    <SmallImageHeader heading={heading} imageSource={microphone} navigation={navigation} />
    <NotificationList
      empty={
        <View>
          <Text style={styles.fact}>{emptyTexts[screen].fact}</Text>
          <Text style={styles.advice}>{emptyTexts[screen].advice}</Text>
        </View>
      }
      navigation={navigation}
      screen={screen}
    />
  </PageContainer>
);

const styles = StyleSheet.create({
  fact: { ...textStyle('extraLarge-bold-black'), marginHorizontal: 20, textAlign: 'center' },
  advice: { ...textStyle('large-regular-darkTextGrey'), padding: 20, textAlign: 'center' },
});
