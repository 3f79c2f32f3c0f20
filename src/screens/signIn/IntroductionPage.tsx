import { StyleSheet, View } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { getState } from '@/core/store';
import { colours } from '@/core/theme';
import { analytics } from '@/platform/analytics';
import * as AppManager from '@/services/AppManager';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { sides } from '@/ui_kit/CommonStyles';
import { ScreenWrapper } from '@/ui_kit/frames/ScreenWrapper';
import type { PageProps } from '../page';
import { AccountLine } from './AccountLine';
import { useFootPadding } from './layout';
import { WelcomeAnimation } from './WelcomeAnimation';

/** Where a sign-up begins for somebody who is invited; for all others it is the sign-up itself. */
const invitationPages = new Map<unknown, 'GroupWelcomePage' | 'UserWelcomePage'>([
  [branchIODeeplinkTypes.GROUP, navigablePages.groupsWelcomePage],
  [branchIODeeplinkTypes.PROFILE, navigablePages.userWelcomePage],
]);

/** The first page of somebody who isn't signed in. */
export function IntroductionPage({ navigation }: PageProps<'IntroductionPage'>) {
  const paddingBottom = useFootPadding();

  const loginWithEmailButtonPressed = (logIn: boolean) => {
    analytics.logEvent(logIn ? 'Login' : 'Onboarding: Create account');
    // An invitation may have been opened while this page was in view.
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
        style={sides}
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
