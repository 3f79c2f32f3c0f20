import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { autoGrow, withoutFocusRing } from '../browserStyles';
import { useUsernameCheck } from './useUsernameCheck';
import { validationOf } from './validationTypes';

interface Props {
  title: string;
  placeholder?: string;
  value: string;
  /** The value on the server. Always valid, or it could block saving the other fields. */
  storedValue?: string;
  onChange: (text: string) => void;
  maxLength?: number;
  /** The field grows with its text and shows a character count. */
  multiline?: boolean;
  /** Whether an invalid value shows its error message. */
  required?: boolean;
  /** A key of `validationTypes`. */
  validationType: string;
  errorMessage?: string;
  /** Called on mount and whenever the validity changes. */
  isInputValid?: (isValid: boolean) => void;
  /** Validates on every change, instead of on blur. */
  constantValidationCheck?: boolean;
}

/** A titled text field that validates its value and shows the error. */
export function ValidatedField({
  title,
  placeholder,
  value,
  storedValue = '',
  onChange,
  maxLength = 30,
  multiline = false,
  required = false,
  validationType,
  errorMessage,
  isInputValid,
  constantValidationCheck = false,
}: Props) {
  const [hasFocus, setHasFocus] = useState(false);
  const [valueAtBlur, setValueAtBlur] = useState(storedValue);
  const { isValidText, keyboard, isProse = false, amend } = validationOf(validationType);

  const checked = constantValidationCheck ? value : valueAtBlur;
  const username = useUsernameCheck(validationType === 'username' ? checked : '', {
    known: storedValue,
    delay: 0,
  });
  const isTaken = username.status === 'taken';
  const isValid = checked === storedValue || (isValidText(checked) && !isTaken);
  const error = required && !isValid && (username.field.errorMessage || errorMessage);

  const report = useEffectEvent((verdict: boolean) => isInputValid?.(verdict));
  useEffect(() => {
    report(isValid);
  }, [isValid]);

  return (
    <View style={styles.field}>
      <Text aria-hidden style={textStyle('medium-semiBold-headingBlack')}>
        {title}
      </Text>
      <TextInput
        aria-label={title}
        autoCapitalize={isProse ? 'sentences' : 'none'}
        autoCorrect={isProse && multiline}
        keyboardType={keyboard}
        maxLength={maxLength}
        multiline={multiline}
        onBlur={() => {
          setHasFocus(false);
          setValueAtBlur(value);
        }}
        onChangeText={(text) => onChange(amend ? amend(text) : text)}
        onFocus={() => setHasFocus(true)}
        placeholder={placeholder}
        placeholderTextColor={colours.textGrey}
        returnKeyType="done"
        style={[styles.input, withoutFocusRing, multiline && [styles.lines, autoGrow]]}
        submitBehavior="blurAndSubmit"
        value={value}
      />
      <View style={[styles.rule, hasFocus && styles.inUse, error && styles.wrong]} />
      <View style={styles.below}>
        {error && (
          <Text role="alert" style={textStyle('small-regular-inputErrorRed')}>
            {error}
          </Text>
        )}
        {multiline && <Text style={styles.count}>{`${value.length}/${maxLength}`}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { paddingHorizontal: CorValues.padding },
  input: { ...textStyle('large-regular-black'), minHeight: 44, padding: 0 },
  lines: { paddingBottom: 13, paddingTop: 12, textAlignVertical: 'top' },
  rule: { backgroundColor: colours.sectionBorderColor, height: 1 },
  inUse: { backgroundColor: colours.inputBorderBlue },
  wrong: { backgroundColor: colours.inputErrorRed },
  // Reserved space, so that the layout doesn't shift when an error appears.
  below: { flexDirection: 'row', minHeight: 28, paddingTop: 4 },
  count: { ...textStyle('small-regular-newTextGrey'), marginLeft: 'auto' },
});
