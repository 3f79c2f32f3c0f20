import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { getState } from '@/core/store';
import { colours } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import * as AppManager from '@/services/AppManager';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import type { PageProps } from '../page';
import { AccountLine } from './AccountLine';
import { useFootPadding } from './useFootPadding';
import { WelcomeAnimation } from './WelcomeAnimation';

/** The welcome page shown before the sign-up, by type of invitation link. Other users skip it. */
const invitationPages = new Map<unknown, 'GroupWelcomePage' | 'UserWelcomePage'>([
  [branchIODeeplinkTypes.GROUP, navigablePages.groupsWelcomePage],
  [branchIODeeplinkTypes.PROFILE, navigablePages.userWelcomePage],
]);

/** The first page for a signed-out user. */
export function IntroductionPage({ navigation }: PageProps<'IntroductionPage'>) {
  const paddingBottom = useFootPadding();

  const loginWithEmailButtonPressed = (logIn: boolean) => {
    analytics.logEvent(logIn ? 'Login' : 'Onboarding: Create account');
    // Reads the store at the press: an invitation link may have been opened since this page
    // rendered.
    const invitation = invitationPages.get(getState().onBoarding.deepLinkType);
    const page = logIn ? navigablePages.signIn : (invitation ?? navigablePages.createProfile);
    AppManager.gotoPage(page, {}, false, navigation);
  };

  return (
    <ScreenWrapper
      safeAreaBottomColor={colours.white}
      safeAreaTopColor={colours.white}
      style={{ paddingBottom }}
    >
      <View style={styles.welcome}>
        <WelcomeAnimation />
      </View>
      <ContinueButton
        buttonText="Create an account"
        canContinue
        onNext={() => loginWithEmailButtonPressed(false)}
        style={sidePadding}
        testID="create-an-account"
      />
      <AccountLine
        action=" Log In"
        onPress={() => loginWithEmailButtonPressed(true)}
        question="Already have an account?"
        testID="already-have-an-account"
      />
    </ScreenWrapper>
  );
}

const styles = StyleSheet.create({
  welcome: { alignItems: 'center', flex: 1, justifyContent: 'center' },
});
