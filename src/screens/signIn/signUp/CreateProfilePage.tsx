import { type ReactElement, useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useBackKey } from '@/core/navigation/useBackKey';
import { analytics } from '@/platform/analytics';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import type { PageProps } from '../../page';
import { OnboardingProgressHeader } from './OnboardingProgressHeader';
import { SlidingSteps } from './SlidingSteps';
import { AccountStep } from './steps/AccountStep';
import { ClaimPodcastStep } from './steps/ClaimPodcastStep';
import { ContactFriendsStep } from './steps/ContactFriendsStep';
import { IndiePodcasterStep } from './steps/IndiePodcasterStep';
import { InterestsStep } from './steps/InterestsStep';
import { IntroduceYourselfStep } from './steps/IntroduceYourselfStep';
import { PermissionPromptStep } from './steps/PermissionPromptStep';
import { RecommendedPeopleStep } from './steps/RecommendedPeopleStep';
import { UserTypeStep } from './steps/UserTypeStep';
import { useAccountFields } from './useAccountFields';
import { useVisits, type Visit } from './useVisits';

/** The whole sign-up: one step at a time under a progress bar. */
export function CreateProfilePage({ navigation }: PageProps<'CreateProfilePage'>) {
  const { current, previous, pushPage, popPage } = useVisits();
  const {
    createAccountFields,
    creatingAccount,
    accountCreated,
    mergeAccountFields,
    createAccount,
  } = useAccountFields();
  const [notifiedUsers] = useState(() => new Set<number>());

  const { renderComponentId, progressIndex, progressIcon, skipToIndex, userType } = current.page;
  const hideBackButton = accountCreated && renderComponentId === 'names';

  useEffect(() => {
    Keyboard.dismiss();
    analytics.logEvent(current.page.componentName);
  }, [current]);

  const onBackButtonPressed = () => {
    if (creatingAccount || hideBackButton) return;
    if (current.history.length > 0) popPage(current);
    else AppManager.goBackPage(1, navigation);
  };

  // By default, the back button would close the whole route and leave the account half created.
  useBackKey(() => {
    if (navigation.isFocused?.() === false) return false;
    onBackButtonPressed();
    return true;
  });

  const renderStep = (visit: Visit): ReactElement => {
    const nextIndex = visit.page.pageIndex + 1;
    const advancePage = () => pushPage(visit, nextIndex);
    const mergeAndAdvance: typeof mergeAccountFields = (fields) => {
      mergeAccountFields(fields);
      advancePage();
    };

    switch (visit.page.renderComponentId) {
      case 'account':
        return (
          <AccountStep
            navigation={navigation}
            onNextPressed={mergeAndAdvance}
            prevDetails={createAccountFields}
          />
        );
      case 'names':
        return (
          <IntroduceYourselfStep
            onNextPressed={mergeAndAdvance}
            prevDetails={createAccountFields}
          />
        );
      case 'userType':
        return (
          <UserTypeStep
            creatingAccount={creatingAccount}
            onNextPressed={(type) => createAccount(type, () => pushPage(visit, nextIndex, type))}
            prevUserType={createAccountFields.userType}
          />
        );
      case 'claim':
        return <ClaimPodcastStep navigation={navigation} onNextPressed={advancePage} />;
      case 'indie':
        return <IndiePodcasterStep onNextPressed={advancePage} />;
      case 'contactsPermission':
        return (
          <PermissionPromptStep
            goToNextScreen={advancePage}
            // Without permission there are no contacts for the next step to show.
            onDeclinePressed={() => pushPage(visit, nextIndex + 1)}
            permissionType="CONTACTS"
          />
        );
      case 'contacts':
        return <ContactFriendsStep goToNextPage={advancePage} notifiedUsers={notifiedUsers} />;
      case 'suggestions':
        return <RecommendedPeopleStep goToNextScreen={advancePage} />;
      case 'interests':
        return <InterestsStep goToNextScreen={advancePage} />;
      case 'notifications':
        return <PermissionPromptStep permissionType="NOTIFICATIONS" />;
    }
  };

  return (
    <PageContainer>
      <View style={styles.page}>
        <OnboardingProgressHeader
          hideBackButton={hideBackButton}
          numOfDots={5}
          onBackButtonPressed={onBackButtonPressed}
          onSkipPressed={skipToIndex ? () => pushPage(current, skipToIndex) : undefined}
          prevProgressIndex={previous?.page.progressIndex ?? progressIndex}
          progressIcon={progressIcon}
          progressIndex={progressIndex}
          userType={userType}
        />
        <SlidingSteps current={current} renderStep={renderStep} previous={previous} />
      </View>
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: AppManager.getPercentageHeight(5) },
});
