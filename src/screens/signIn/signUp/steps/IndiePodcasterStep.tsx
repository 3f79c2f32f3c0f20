/*
 * Asks a yes-or-no question whose answer lives in the store, not in the component. The switch
 * needs the user's profile, so until that is in the store, the loading status or a failure takes
 * its place. The "next" button works throughout, so a profile that fails to load doesn't block the
 * sign-up.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatch, getState, useSelector } from '@/core/store';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { toggleUsersIndiePodcasterStatus } from '@/state/account/OnboardingActionCreators';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { Pending } from '@/ui_kit/loading/Pending';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { StepFrame } from '../StepFrame';

const question = 'Are you an indie podcaster?';

/** Asks whether the user podcasts without a publisher. Each toggle is saved immediately. */
export function IndiePodcasterStep({ onNextPressed }: { onNextPressed: () => void }) {
  // A defined `user_id` serves as the sign that the profile has been loaded.
  const hasProfile = useSelector(({ user }) => user.userProfileData.user_id !== undefined);
  const loadStatus = useRequest(null, () => dispatch(getUserProfileData()), hasProfile);

  return (
    <StepFrame
      button={{ canContinue: true, onNext: onNextPressed }}
      description="If yes, your podcast will have the opportunity to appear in our indie show leaderboards"
      title={question}
    >
      {hasProfile ? (
        <IndieSwitch />
      ) : (
        <Pending loadStatus={loadStatus} failure="Your profile could not be loaded." />
      )}
    </StepFrame>
  );
}

function IndieSwitch() {
  const isIndiePodcaster = useSelector(({ onBoarding }) => onBoarding.isIndiePodcaster);

  // Starts the switch from the profile's value. This runs once, on mount, which is enough because
  // the switch is only mounted when the profile is present. Reading with `getState` avoids a
  // subscription, so a later profile update can't overwrite the user's choice.
  useEffect(() => {
    const { is_indie } = getState().user.userProfileData;
    // False is a real answer and is passed on. Only a missing value leaves the store's current one
    // in place.
    if (is_indie !== undefined) dispatch(toggleUsersIndiePodcasterStatus(is_indie));
  }, []);

  return (
    <View style={styles.row}>
      <Text style={styles.label}>{question}</Text>
      <Text style={textStyle('large-bold-headingBlack')}>{isIndiePodcaster ? 'Yes' : 'No'}</Text>
      <ToggleSwitch
        aria-label={question}
        isActive={isIndiePodcaster}
        switchPressed={(isIndie) => dispatch(toggleUsersIndiePodcasterStatus(isIndie))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: CorValues.halfPadding },
  label: { ...textStyle('large-medium-headingBlack'), flex: 1 },
});
