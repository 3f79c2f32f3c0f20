import { ScrollView, StyleSheet } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { NextButton } from '@/ui_kit/buttons/NextButton';
import { useAppShare } from '@/ui_kit/buttons/useAppShare';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import type { PageProps } from '../page';
import { friendSources } from './friendSources';

const networks = { facebook: friendSources.Facebook, twitter: friendSources.Twitter };

/** Shown when a friend search finds nobody. Offers to share the app instead. */
export function NoFollowersPage({ navigation, route }: PageProps<'NoFollowersPage'>) {
  const { friendsSource } = route.params;
  const source = (friendsSource && networks[friendsSource]) ?? friendSources.Contacts;
  const shareApp = useAppShare();
  return (
    <PageContainer>
      <ImageHeader {...source.header} onBack={() => AppManager.goBackPage(1, navigation)} />
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
        <Text style={[styles.text, textStyle('extraLarge-semiBold-headingBlack')]}>
          {`Hmm...looks like none of your ${source.noun} are on ${appName} yet.`}
        </Text>
        <Text style={styles.text}>{`We’re not surprised because ${appName} is brand new!`}</Text>
        <Text style={styles.text}>
          {`Thanks for being such an early user and be sure to let your friends know about ${appName} so you can see what they’re listening to.`}
        </Text>
        <NextButton
          buttonText={source.share}
          canContinue
          darkMode={false}
          onNext={shareApp}
          style={styles.button}
        />
      </ScrollView>
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: CorValues.padding },
  text: { ...textStyle('extraLarge-light-headingBlack'), lineHeight: 24, textAlign: 'center' },
  button: { marginTop: 8 },
});
