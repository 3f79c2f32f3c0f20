import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { textInputIDs } from '@/core/constants/lists';
import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';
import { sidePadding } from '../CommonStyles';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { FormTextField } from './FormTextField';
import { PlainField, type TextChange } from './PlainField';
import { passwordKeyboard, takesPassword } from './passwords';
import { isValidPassword, longestEmail } from './validators';

interface Common {
  password?: string;
  /** Called on the return key in the password field. */
  onSubmit?: () => void;
  /** Shows the "Forgot Password?" link, except for a new password. */
  signingIn?: boolean;
}

interface LoginProps extends Common {
  newPasswordMechanism?: false;
  onChange: (event: TextChange, key: 'email' | 'password') => void;
  emailHidden?: boolean;
  email?: string;
  navigation?: NavigationHandle;
}

interface NewPasswordProps extends Common {
  /** Shows a validated field for a new password, whose `password` is only its initial value. */
  newPasswordMechanism: true;
  onChange: (event: undefined, key: 'password', text: string, isValid: boolean) => void;
}

/** The email and password fields of an account. */
export const LoginFields = (props: LoginProps | NewPasswordProps) => (
  <View style={[sidePadding, styles.fields]}>
    {props.newPasswordMechanism ? <NewPassword {...props} /> : <Login {...props} />}
  </View>
);

function Login({
  onChange,
  emailHidden = true,
  email = '',
  password = '',
  signingIn = false,
  navigation,
  onSubmit,
}: LoginProps) {
  const [passwordTextHidden, setPasswordTextHidden] = useState(true);
  const togglePasswordVisibility = () => setPasswordTextHidden(!passwordTextHidden);
  return (
    <>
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
      <PlainField
        keyboardType={passwordKeyboard(passwordTextHidden)}
        label="Password"
        onChange={(event) => {
          if (takesPassword(event.nativeEvent.text, password, 25)) onChange(event, 'password');
        }}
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
          <ScaledIcon source={passwordTextHidden ? closedEye : openEye} />
        </PressArea>
      </PlainField>
      {signingIn && <ForgotPassword email={email} navigation={navigation} />}
    </>
  );
}

const closedEye = images['final-images/sign_up/eye.png'];
const openEye = images['final-images/sign_up/eye_revealed.png'];

function NewPassword({ onChange, onSubmit, password: startingPassword = '' }: NewPasswordProps) {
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

function ForgotPassword({ email, navigation }: { email: string; navigation?: NavigationHandle }) {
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
