import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CorValues } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { PageContainer } from '@/ui_kit/frames/PageContainer';
import { images } from '@/ui_kit/images/ImageRegistry';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { PressArea } from '@/ui_kit/PressArea';
import type { PageProps } from '../page';
import { type AccountFields, AccountStep } from './AccountStep';
import { OnboardingTitle } from './OnboardingTitle';

/** The sign-up, of which only the first step is there so far. */
export function CreateProfilePage({ navigation }: PageProps<'CreateProfilePage'>) {
  const [accountFields, setAccountFields] = useState<AccountFields>();
  const [isFirstStep, setFirstStep] = useState(true);

  const onBackButtonPressed = () =>
    isFirstStep ? AppManager.goBackPage(1, navigation) : setFirstStep(true);

  const mergeAccountFields = (fields: AccountFields) => {
    setAccountFields(fields);
    setFirstStep(false);
  };

  return (
    <PageContainer>
      <View style={styles.page}>
        <PressArea aria-label="Back" hitSlop={7} onPress={onBackButtonPressed} style={styles.back}>
          <ScaledIcon maxHeight={20} source={images['final-images/onboarding/back-arrow.png']} />
        </PressArea>
        {isFirstStep ? (
          <AccountStep
            navigation={navigation}
            onNextPressed={mergeAccountFields}
            prevDetails={accountFields}
          />
        ) : (
          <OnboardingTitle
            description="The next steps of the sign-up are still to come, so no account has been made yet."
            title="So far, so good"
          />
        )}
      </View>
    </PageContainer>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    gap: CorValues.onBoardingPadding,
    padding: CorValues.onBoardingPadding,
    paddingBottom: 0,
  },
  back: { height: 30, justifyContent: 'center', width: 30 },
});
