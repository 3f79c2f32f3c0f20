/*
 * Collects the phone number, e-mail address and password in one state object, together with the
 * validity and error of each. Every input reports to `onChange`, which looks up the matching entry
 * in `changes` and merges its result. Once all the values are valid, the button asks the server
 * about the e-mail address. The fields go to `onNextPressed` only if that answer is positive;
 * otherwise the e-mail field shows an error.
 */
import { useState } from 'react';
import { textInputIDs } from '@/core/constants/lists';
import type { NavigationHandle } from '@/core/navigation';
import * as APIManager from '@/services/APIManager';
import { useSending } from '@/ui_kit/buttons/useSending';
import { type FieldReport, FormTextField } from '@/ui_kit/fields/FormTextField';
import { isValidEmail, isValidPassword, isValidPhoneNumber } from '@/ui_kit/fields/validators';
import { LegalLinks } from '../../LegalLinks';
import { fieldWithErrorSpace, StepFrame } from '../StepFrame';

export interface AccountFields {
  /** Digits only. */
  phoneNumber: string;
  /** The calling code, without a plus sign. */
  phoneCountryCode: string;
  /** The two-letter code of the country, which may share its calling code with others. */
  phoneCountryID?: string;
  /** In lower case. */
  email: string;
  password: string;
}

interface Props {
  onNextPressed?: (fields: AccountFields) => void;
  navigation: NavigationHandle;
  /** Values from an earlier visit to this step, which have already been validated. */
  prevDetails?: Partial<AccountFields>;
}

/**
 * Treats any value that isn't empty as valid, which holds only because earlier values passed
 * validation before. An empty value starts as invalid, so the button stays disabled until the user
 * types.
 */
const startWith = ({
  phoneNumber = '',
  phoneCountryCode = '1',
  phoneCountryID,
  email = '',
  password = '',
}: Partial<AccountFields>) => ({
  phoneNumber,
  phoneCountryCode,
  phoneCountryID,
  phoneValid: phoneNumber !== '',
  email,
  emailValid: email !== '',
  emailError: '',
  password,
  passwordValid: password !== '',
  passwordError: '',
});

type DataFields = ReturnType<typeof startWith>;

/** How a change to each input updates the form state. */
const changes: Record<string, (report: FieldReport) => Partial<DataFields>> = {
  // Validates the number together with its calling code, but stores them apart. With "1" and
  // "2015550123", the validator receives "12015550123" and "US", while `phoneNumber` stays
  // "2015550123".
  [textInputIDs.phone]: ({ text, countryID = 'US', countryCode = '1' }) => ({
    phoneNumber: text,
    phoneCountryCode: countryCode,
    phoneCountryID: countryID,
    phoneValid: isValidPhoneNumber(countryCode + text, countryID),
  }),
  // Any edit clears the error, since the server's verdict was about the previous address.
  [textInputIDs.email]: ({ text }) => ({
    email: text.toLowerCase(),
    emailValid: isValidEmail(text),
    emailError: '',
  }),
  // The validator returns both a verdict and a message, so unlike the e-mail address, a password
  // gets its error while the user types.
  [textInputIDs.password]: ({ text }) => {
    const [passwordValid, passwordError] = isValidPassword(text);
    return { password: text, passwordValid, passwordError };
  },
};

/** Null for an empty field, which shows as neither valid nor invalid. */
const isWrong = (text: string, isValid: boolean) => (text === '' ? null : !isValid);

/** The first step of the sign-up: phone number, e-mail address and password. */
export function AccountStep({ onNextPressed, navigation, prevDetails = {} }: Props) {
  const [dataFields, setDataFields] = useState(() => startWith(prevDetails));
  const { isSending, send, reset } = useSending();

  const { phoneNumber, phoneCountryCode, phoneCountryID, email, password } = dataFields;
  const { phoneValid, emailValid, passwordValid } = dataFields;
  const canContinue = Boolean(
    phoneNumber &&
      phoneCountryCode &&
      email &&
      password &&
      phoneValid &&
      emailValid &&
      passwordValid,
  );

  const onChange = (report: FieldReport, id: string) => {
    // Merges into the latest state instead of the rendered one, so that reports arriving in quick
    // succession don't overwrite each other. An ID without an entry in `changes` leaves the fields
    // as they are.
    setDataFields((fields) => ({ ...fields, ...changes[id]?.(report) }));
    // Ignores a pending email check, which was sent for the previous input.
    reset();
  };

  const onNext = () =>
    send(() => APIManager.checkUserExists(email), {
      onSent: ({ body }) => {
        // Despite the name of the request, success means that the address is still free.
        if (body.success)
          onNextPressed?.({ phoneNumber, phoneCountryCode, phoneCountryID, email, password });
        else setDataFields((fields) => ({ ...fields, emailError: 'Email already registered!' }));
      },
    });

  // Shared by the three inputs and spread first, so that a later prop can override it, as the
  // e-mail address does with its `maxLength` of 100.
  const field = { maxLength: 20, onChange, style: fieldWithErrorSpace };

  return (
    <StepFrame
      button={{ canContinue, loading: isSending, onNext, testID: 'sign-up-next-button' }}
      title="Create your account"
    >
      <FormTextField
        {...field}
        countryCode={phoneCountryCode}
        countryID={phoneCountryID}
        id={textInputIDs.phone}
        invalidInput={isWrong(phoneNumber, phoneValid)}
        phoneNumberField
        rightButtonTestID="clear-number-text"
        textInputTestID="sign-up-phone-number"
        title="phone number"
        value={phoneNumber}
      />
      <FormTextField
        {...field}
        errorMessage={dataFields.emailError}
        id={textInputIDs.email}
        invalidInput={isWrong(email, emailValid)}
        keyboardType="email-address"
        maxLength={100}
        rightButtonTestID="clear-email-text"
        textInputTestID="sign-up-email"
        title="email address"
        value={email}
      />
      <FormTextField
        {...field}
        errorMessage={dataFields.passwordError}
        id={textInputIDs.password}
        invalidInput={isWrong(password, passwordValid)}
        passwordField
        rightButtonTestID="hide-password-text"
        textInputTestID="sign-up-password"
        title="password"
        value={password}
      />
      <LegalLinks navigation={navigation} />
    </StepFrame>
  );
}
