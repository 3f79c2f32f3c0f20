import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { textInputIDs } from '@/core/constants/lists';
import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { sidePadding } from '../CommonStyles';
import { images } from '../images/ImageRegistry';
import { ScaledIcon } from '../images/ScaledIcon';
import { FormTextField } from './FormTextField';
import { PlainField, type TextChange } from './PlainField';
import { isValidPassword, longestEmail } from './validators';

interface Props {
  /** For a new password, `event` is undefined and `text` and `isValid` are passed instead. */
  onChange: (
    event: TextChange | undefined,
    key: 'email' | 'password',
    text?: string,
    isValid?: boolean,
  ) => void;
  emailHidden?: boolean;
  email?: string;
  /** For a new password, this is only the initial value. */
  password?: string;
  /** Shows the "Forgot Password?" link. */
  signingIn?: boolean;
  navigation?: NavigationHandle;
  /** Shows a validated field for a new password, in place of the current password's. */
  newPasswordMechanism?: boolean;
  /** Called on the return key in the password field. */
  onSubmit?: () => void;
}

/** The email and password fields of an account. */
export const LoginFields = ({
  onChange,
  emailHidden = true,
  email = '',
  password = '',
  signingIn = false,
  navigation,
  newPasswordMechanism = false,
  onSubmit,
}: Props) => (
  <View style={[sidePadding, styles.fields]}>
    {!emailHidden && (
      <PlainField
        keyboardType="email-address"
        label="Email"
        maxLength={longestEmail}
        onChange={(event) => onChange(event, 'email')}
        testID="login-email"
        value={email}
      />
    )}
    {newPasswordMechanism ? (
      <NewPassword onChange={onChange} onSubmit={onSubmit} password={password} />
    ) : (
      <PresentPassword onChange={onChange} onSubmit={onSubmit} password={password} />
    )}
    {!newPasswordMechanism && signingIn && <ForgotPassword email={email} navigation={navigation} />}
  </View>
);

type PasswordProps = Pick<Props, 'onChange' | 'onSubmit'> & { password: string };

function PresentPassword({ onChange, onSubmit, password }: PasswordProps) {
  const [passwordTextHidden, setPasswordTextHidden] = useState(true);
  const togglePasswordVisibility = () => setPasswordTextHidden(!passwordTextHidden);
  return (
    <PlainField
      label="Password"
      maxLength={25}
      onChange={(event) => onChange(event, 'password')}
      onSubmitEditing={onSubmit}
      returnKeyType="go"
      secureTextEntry={passwordTextHidden}
      testID="login-password"
      value={password}
    >
      <PressArea
        aria-label={passwordTextHidden ? 'Show password' : 'Hide password'}
        hitSlop={{ top: 20, left: 20, right: 20 }}
        onPress={togglePasswordVisibility}
        style={styles.eye}
        testID="login-hide-password"
      >
        <ScaledIcon
          source={
            images[
              passwordTextHidden
                ? 'final-images/sign_up/eye.png'
                : 'final-images/sign_up/eye_revealed.png'
            ]
          }
        />
      </PressArea>
    </PlainField>
  );
}

function NewPassword({ onChange, onSubmit, password: startingPassword }: PasswordProps) {
  const [password, setPassword] = useState(startingPassword);
  const [[passwordValid, passwordError], setVerdict] = useState([false, '']);

  const onPasswordChange = ({ text }: { text: string }) => {
    const verdict = isValidPassword(text);
    setPassword(text);
    setVerdict(verdict);
    onChange(undefined, 'password', text, verdict[0]);
  };

  return (
    <FormTextField
      errorMessage={passwordError}
      id={textInputIDs.password}
      invalidInput={!passwordValid}
      maxLength={20}
      onChange={onPasswordChange}
      onSubmitEditing={onSubmit}
      passwordField
      returnKeyType="go"
      rightButtonTestID="hide-password-text"
      textInputTestID="sign-up-password"
      title="Password"
      value={password}
    />
  );
}

function ForgotPassword({ email, navigation }: Pick<Props, 'email' | 'navigation'>) {
  const forgotPassword = () => {
    if (navigation) gotoPage(navigablePages.forgotPassword, { email }, false, navigation);
  };
  return (
    <PressArea onPress={forgotPassword} style={styles.forgot}>
      <Text style={textStyle('medium-semiBold-black')}>Forgot Password?</Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  fields: { gap: 8 },
  eye: { alignItems: 'flex-end', justifyContent: 'center', minHeight: 44, paddingLeft: 12 },
  forgot: { alignSelf: 'flex-end', justifyContent: 'center', minHeight: 44 },
});
