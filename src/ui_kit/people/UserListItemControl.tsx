import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { userItemCCTypes } from '@/core/constants/lists';
import { colours } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { PillButton, pillColours } from '../buttons/PillButton';
import { AcceptOrDecline } from './AcceptOrDecline';
import { rowPill } from './RowButton';
import { UserRowFollowButton } from './UserRowFollowButton';

export interface ControlProps {
  userID: number;
  username: string;
  userItemCCType: keyof typeof userItemCCTypes;
  /** For "prompt", `isAccepted` tells whether the request was accepted or declined. */
  userButtonPressed?: (userID: number, isAccepted?: boolean) => void;
  userButtonTitle?: string;
  /** "BLOCK" shows an unblock button instead of the follow button. */
  buttonType?: string;
  /** For "select": whether the person is selected. */
  buttonIsActiveState?: boolean;

  // Not used by the app yet.

  updateFollowingUsers?: (userID: number, answer: unknown) => void;
}

/** The control at the end of a `UserListItem`: accept or decline, checkbox, unblock or follow. */
export function UserListItemControl(props: ControlProps) {
  const { buttonType, updateFollowingUsers, userButtonPressed, userButtonTitle, userID } = props;
  switch (props.userItemCCType) {
    case 'prompt':
      return (
        <AcceptOrDecline
          onAnswer={(isAccepted) => userButtonPressed?.(userID, isAccepted)}
          title="Confirm"
          width={98}
        />
      );
    case 'select':
      return <Choice {...props} />;
    case 'description':
      return null;
  }
  if (buttonType === 'BLOCK') {
    return (
      <UnblockButton buttonText={userButtonTitle} onUnBlock={() => userButtonPressed?.(userID)} />
    );
  }
  return <UserRowFollowButton updateFollowingUsers={updateFollowingUsers} userID={userID} />;
}

const Choice = ({
  userID,
  username,
  userButtonPressed,
  buttonIsActiveState = false,
}: ControlProps) => (
  <Touchable
    aria-checked={buttonIsActiveState}
    aria-label={username.trim()}
    onPress={() => userButtonPressed?.(userID)}
    role="checkbox"
    style={styles.choice}
  >
    <View style={styles.ring}>
      <View style={[styles.dot, buttonIsActiveState && styles.chosen]} />
    </View>
  </Touchable>
);

interface UnblockButtonProps {
  onUnBlock: () => void;
  buttonText?: string;
}

/** The caller sends the request and sets the text to "Unblocking", which adds a spinner. */
const UnblockButton = ({ onUnBlock, buttonText = '' }: UnblockButtonProps) => (
  <View style={styles.box}>
    <PillButton {...rowPill} colours={buttonColours} onPress={onUnBlock} title={buttonText}>
      {buttonText === 'Unblocking' && (
        <ActivityIndicator color={buttonColours.spinner} size="small" style={styles.spinner} />
      )}
    </PillButton>
  </View>
);

const buttonColours = pillColours(colours.introduceIconColour, colours.darkGrey);

const styles = StyleSheet.create({
  choice: { alignItems: 'flex-end', justifyContent: 'center', minHeight: 44, minWidth: 44 },
  ring: {
    alignItems: 'center',
    borderColor: colours.headingBlack,
    borderRadius: 13,
    borderWidth: 1,
    height: 24,
    justifyContent: 'center',
    width: 24,
  },
  dot: {
    backgroundColor: colours.white,
    borderColor: colours.headingBlack,
    borderRadius: 8,
    borderWidth: 1,
    height: 16,
    width: 16,
  },
  chosen: { backgroundColor: colours.headingBlack },
  box: {
    backgroundColor: colours.white,
    justifyContent: 'center',
    maxHeight: 40,
    // Leaves room for the name in a narrow window.
    maxWidth: '40%',
    width: 140,
  },
  spinner: { marginLeft: 4 },
});
