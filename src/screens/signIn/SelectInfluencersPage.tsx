import { StyleSheet, View } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { useOwnID } from '@/state/user/useOwnID';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { ImageHeader } from '@/ui_kit/headers/ImageHeader';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';
import { goHome } from './goHome';
import { InfluencerList } from './InfluencerList';

/**
 * Suggests people to follow; the continue button is enabled once the user follows somebody. Nothing
 * in the app navigates to this page.
 */
export function SelectInfluencersPage({ navigation, route }: PageProps<'SelectInfluencersPage'>) {
  const { showContinue = true } = route.params;
  const ownID = useOwnID();
  const [own] = useCached('userProfileDataCache', ownID === undefined ? [] : [ownID]);

  return (
    <PageContainer>
      <ImageHeader
        heading="People to follow"
        imageBackgroundColour={colours.followIconColour}
        imageSource={images['final-images/follow-icon-black.png']}
        onBack={() => AppManager.goBackPage(1, navigation)}
        subTitle={
          showContinue
            ? "To see how this works, pick some people to act as your first podcast pied pipers (we'll show you how to add friends too)."
            : 'Pick some people to act as your podcast pied pipers'
        }
      />
      <View style={styles.list}>
        <InfluencerList navigation={navigation} showContactUsers />
      </View>
      {showContinue && (
        <ContinueButton
          canContinue={(own?.following_count ?? 0) > 0}
          onNext={goHome}
          style={styles.foot}
        />
      )}
    </PageContainer>
  );
}

const styles = StyleSheet.create({ list: { flex: 1 }, foot: { padding: CorValues.padding } });
