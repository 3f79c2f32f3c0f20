import { useIsFocused } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { navigablePages, rootNavigators } from '@/core/constants/places';
import { getItem, KEYS } from '@/server/LocalDataManager';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { LoginFields } from '@/ui_kit/fields/LoginFields';
import type { TextChange } from '@/ui_kit/fields/PlainField';
import { isValidEmail } from '@/ui_kit/fields/validators';
import { FormPage } from '@/ui_kit/frames/FormPage';
import { images } from '@/ui_kit/images/images';
import type { PageProps } from '../page';
import { AccountLine } from './AccountLine';
import { goHome } from './goHome';

export function SignIn({ navigation, route: { params } }: PageProps<'SignIn'>) {
  const [textFields, setTextFields] = useState({ email: params.email ?? '', password: '' });
  const { isSending, send, reset } = useSending();
  const canContinue = AppManager.dataFieldsComplete(textFields);

  const onTextFieldUpdate = (event: TextChange, key: keyof typeof textFields) =>
    setTextFields((fields) => ({ ...fields, [key]: event.nativeEvent.text }));

  // A late response must not take over the app once the user has gone to another page.
  const isFocused = useIsFocused();
  const abandon = useEffectEvent(() => {
    APIManager.abandonSignIn();
    reset();
  });
  // In a layout effect, whose cleanup runs before `useSending` forgets the request on unmount.
  useLayoutEffect(() => (isFocused ? () => abandon() : undefined), [isFocused]);

  /**
   * Opens the home tabs, or the notification prompt if this device hasn't shown it yet. Both replace
   * the sign-in pages, so that Android's back key can't return to them.
   */
  const enterApp = async () => {
    if ((await getItem(KEYS.NOTIFICATION_PROMPT)) === 'true') {
      goHome();
    } else {
      AppManager.navigateToRootPage(
        rootNavigators.onboarding,
        navigablePages.notificationsCheck,
        {},
        true,
      );
    }
  };

  const onNext = () => {
    if (!canContinue) return;
    Keyboard.dismiss();
    const { email, password } = textFields;
    if (!isValidEmail(email)) {
      AppManager.showAlert('Please enter a valid email!');
      return;
    }
    send(async () => {
      const result = await APIManager.loginAndSaveData(email.toLowerCase(), password);
      // Not in `onSent`: a signed-in user must leave the sign-in pages even if this page has just
      // closed.
      if (result.ok) await enterApp();
      return result;
    });
  };

  return (
    <FormPage
      button={{
        buttonText: 'Log In',
        canContinue,
        loading: isSending,
        onNext,
        testID: 'login-next-button',
        footer: (
          <AccountLine
            action="Create an account"
            onPress={() => AppManager.gotoPage(navigablePages.createProfile, {}, false, navigation)}
            question={'Don’t have an account?\u00A0'}
          />
        ),
      }}
      header={{
        heading: 'Welcome back',
        imageSource: images['final-images/headphones-icon-black-big.png'],
        offset: true,
        onBack: () => AppManager.goBackPage(1, navigation),
        subTitle: 'Please enter your email address and password below to log in.',
      }}
    >
      <LoginFields
        {...textFields}
        emailHidden={false}
        navigation={navigation}
        onChange={onTextFieldUpdate}
        onSubmit={onNext}
        signingIn
      />
    </FormPage>
  );
}
