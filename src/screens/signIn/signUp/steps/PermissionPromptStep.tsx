import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { appName } from '@/core/constants/appInfo';
import { dispatch } from '@/core/store';
import { CorValues, colours } from '@/core/theme';
import { matchContacts } from '@/server/contacts/matching';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { acceptInvitation } from '@/state/account/invitation';
import { setUserIdsArray } from '@/state/account/OnboardingActionCreators';
import { goHome } from '../../goHome';
import { usePushPrompt } from '../../usePushPrompt';
import { StepFrame } from '../StepFrame';
import { PrePermissionDialog, type PrePermissionDialogProps } from './PrePermissionDialog';

interface ContactsProps {
  /** Called once the matched contacts are in the store. */
  goToNextScreen: () => void;
  onDeclinePressed: () => void;
}

type Props = ({ permissionType: 'CONTACTS' } & ContactsProps) | { permissionType: 'NOTIFICATIONS' };

/**
 * Asks for a permission before the system dialog does. Also accepts a pending invitation, because
 * the account exists by this step.
 */
export function PermissionPromptStep(props: Props) {
  useEffect(() => {
    acceptInvitation();
  }, []);
  return props.permissionType === 'CONTACTS' ? (
    <ContactsPrompt {...props} />
  ) : (
    <NotificationsPrompt />
  );
}

function ContactsPrompt({ goToNextScreen, onDeclinePressed }: ContactsProps) {
  const [isAllowed, setAllowed] = useState(false);

  const onAllow = async () => {
    setAllowed(true);
    const matches = await matchContacts();
    // The request failed. Continuing would wrongly tell the user that none of their friends has
    // joined.
    if (matches === 'no answer') return setAllowed(false);
    dispatch(setUserIdsArray(matches === 'no address book' ? [] : matches));
    goToNextScreen();
  };

  const onDecline = () => {
    dispatch(setUserIdsArray([]));
    onDeclinePressed();
  };

  return (
    <StepFrame title={`To find friends already on ${appName}, tap "OK"`}>
      <Question
        isAllowed={isAllowed}
        onAllow={onAllow}
        onDecline={onDecline}
        permission="CONTACTS"
      />
    </StepFrame>
  );
}

/** The last step. Both allowing and declining open the home tabs. */
function NotificationsPrompt() {
  const question = usePushPrompt(500, goHome);

  // Prefetches the Library tab's data.
  useEffect(() => {
    APIManager.getSubscibedPodcastIDs();
    APIManager.getLatestEpisodeIDs();
  }, []);

  return (
    <StepFrame
      description="Enable notifications to find out when friends join & new episodes drop"
      title="Last important step!"
    >
      <Question {...question} permission="NOTIFICATIONS" />
    </StepFrame>
  );
}

/** After "Allow", a spinner replaces our dialog while the system's dialog is shown. */
const Question = ({ isAllowed, ...dialog }: PrePermissionDialogProps & { isAllowed: boolean }) => (
  <View style={styles.question}>
    <View style={styles.above} />
    {isAllowed ? (
      <ActivityIndicator aria-label="Loading" color={colours.darkGrey} />
    ) : (
      <PrePermissionDialog {...dialog} />
    )}
  </View>
);

const styles = StyleSheet.create({
  question: { alignItems: 'center', flexGrow: 1, paddingBottom: CorValues.padding },
  // On a short screen this spacer shrinks first, to keep the dialog's buttons visible.
  above: { flexGrow: 1, maxHeight: AppManager.getPercentageHeight(12.5) - CorValues.padding },
});
