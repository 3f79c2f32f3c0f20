import { parseDigits } from 'libphonenumber-js/min';
import { useId, useRef, useState } from 'react';
import {
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { platformIsIOS } from '@/core/device/window';
import { Text, TextInput } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { autoGrow, withoutFocusRing } from '../browserStyles';
import { AppImage } from '../images/AppImage';
import { CharacterCount } from './CharacterCount';
import { CountrySelector } from './CountrySelector';
import { type Country, countryOfCode } from './countries';
import { FieldIcon } from './FieldIcon';
import { FieldTitle } from './FieldTitle';
import { passwordKeyboard, takesPassword } from './passwords';

export interface FieldReport {
  text: string;
  /** For a phone number: the two-letter country code, and the calling code without a plus sign. */
  countryID?: string;
  countryCode?: string;
}

type PassedOn =
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoCorrect'
  | 'keyboardType'
  | 'maxLength'
  | 'multiline'
  | 'onSubmitEditing'
  | 'returnKeyType';

interface Props extends Pick<TextInputProps, PassedOn> {
  /** Passed to `onChange`, so that one handler can serve all fields of a page. */
  id?: string;
  title?: string;
  value?: string;
  onChange?: (report: FieldReport, id: string) => void;
  style?: StyleProp<ViewStyle>;
  errorMessage?: string;
  /** True shows a cross, false a tick. */
  invalidInput?: boolean | null;
  loading?: boolean;
  passwordField?: boolean;
  phoneNumberField?: boolean;
  /** The initial calling code of a phone number; later changes to this prop are ignored. */
  countryCode?: string;
  /** The initial country, where the calling code is that of several. */
  countryID?: string;
  inputType?: 'username' | '';
  showCount?: boolean;
  /** Larger text, for the title of a list. */
  listTitle?: boolean;
  textInputTestID?: string;
  rightButtonTestID?: string;

  // Not used by the app yet.

  /** Masks the text of a field that isn't a `passwordField`. */
  visiblePasswordField?: boolean;
}

/** A text field with a floating title: a placeholder while empty, above the text otherwise. */
export function FormTextField({
  id = '',
  title = '',
  value = '',
  onChange,
  style,
  errorMessage = '',
  invalidInput,
  loading = false,
  passwordField = false,
  visiblePasswordField = false,
  phoneNumberField = false,
  countryCode = '1',
  countryID = countryOfCode(countryCode),
  inputType = '',
  maxLength = 100,
  multiline = false,
  showCount = false,
  listTitle = false,
  textInputTestID,
  rightButtonTestID,
  ...passedOn
}: Props) {
  const [inputSelected, setInputSelected] = useState(false);
  const [passwordVisible, setPasswordVisible] = useState(false);
  const [country, setCountry] = useState({ countryID, countryCode });
  const titleID = useId();
  const errorID = useId();
  const input = useRef<TextInputInstance>(null);

  const onTextInputChanged = (text: string) => {
    if (passwordField && !takesPassword(text, value, maxLength)) return;
    // Also converts the digits of other scripts, such as Arabic.
    onChange?.(phoneNumberField ? { text: parseDigits(text), ...country } : { text }, id);
  };

  const onTextInputIconPressed = () => setPasswordVisible(!passwordVisible);

  const onCountryInputChanged = ({ cca2, callingCode }: Country) => {
    const chosen = { countryID: cca2, countryCode: callingCode[0] };
    setCountry(chosen);
    onChange?.({ text: value, ...chosen }, id);
  };

  const clear = () => {
    // The icon may unmount once the text is cleared, and the focus would be lost with it.
    input.current?.focus();
    onTextInputChanged('');
  };

  const icon = passwordField
    ? { label: `${passwordVisible ? 'Hide' : 'Show'} ${title}`, onPress: onTextInputIconPressed }
    : { label: `Clear ${title}`, onPress: clear };

  const usualRule = inputSelected ? colours.inputBorderBlue : colours.iconGrey;
  const ruleColour = errorMessage ? colours.inputErrorRed : usualRule;
  const isUsername = inputType === 'username';

  return (
    <View style={style}>
      <View style={styles.line}>
        <FieldTitle
          indent={isUsername ? 18 : 0}
          isUp={value !== '' || phoneNumberField}
          nativeID={titleID}
          text={title}
        />
        {phoneNumberField && (
          <CountrySelector {...country} onChoose={onCountryInputChanged} ruleColour={ruleColour} />
        )}
        <View style={[styles.box, { borderBottomColor: ruleColour }]}>
          {isUsername && <AppImage source={atSign} style={styles.atSign} />}
          <TextInput
            {...(platformIsIOS() ? { 'aria-label': title } : { 'aria-labelledby': titleID })}
            // Native platforms have no "invalid" state, so the hint carries the error.
            accessibilityHint={errorMessage || (invalidInput ? 'Invalid entry' : undefined)}
            aria-busy={loading}
            aria-describedby={errorMessage ? errorID : undefined}
            aria-invalid={Boolean(errorMessage || invalidInput)}
            autoCapitalize="none"
            autoComplete="off"
            autoCorrect={false}
            {...passedOn}
            {...(phoneNumberField && !passwordField && { keyboardType: 'phone-pad' })}
            {...(passwordField && { keyboardType: passwordKeyboard(!passwordVisible) })}
            maxLength={passwordField ? undefined : maxLength}
            multiline={multiline}
            onBlur={() => setInputSelected(false)}
            onChangeText={onTextInputChanged}
            onFocus={() => setInputSelected(true)}
            ref={input}
            secureTextEntry={(passwordField && !passwordVisible) || visiblePasswordField}
            style={[
              styles.input,
              listTitle && styles.listTitle,
              multiline && [styles.lines, autoGrow],
              withoutFocusRing,
            ]}
            testID={textInputTestID}
            value={value}
          />
          <FieldIcon
            {...icon}
            icon={iconOf({ passwordField, passwordVisible, errorMessage, invalidInput })}
            loading={loading}
            testID={rightButtonTestID}
          />
        </View>
      </View>
      <View style={styles.notes}>
        {errorMessage !== '' && (
          <Text aria-live="polite" nativeID={errorID} role="alert" style={styles.error}>
            {errorMessage}
          </Text>
        )}
        {showCount && (
          <CharacterCount
            countStyle={
              value.length === maxLength ? 'large-regular-headingBlack' : 'large-regular-textGrey'
            }
            limitStyle="large-regular-headingBlack"
            maxLength={maxLength}
            text={value}
          />
        )}
      </View>
    </View>
  );
}

/** The field's icon. The checks are in order of priority. */
function iconOf({
  passwordField,
  passwordVisible,
  errorMessage,
  invalidInput,
}: Pick<Props, 'passwordField' | 'errorMessage' | 'invalidInput'> & { passwordVisible: boolean }) {
  if (passwordField) return passwordVisible ? 'passwordVisible' : 'passwordHidden';
  if (errorMessage) return 'error';
  if (invalidInput == null) return null;
  return invalidInput ? 'cross' : 'tick';
}

const atSign: ImageRequireSource = require('../../../final-assets/images/atSign.png');

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  box: { borderBottomWidth: 1, flex: 1, flexDirection: 'row' },
  atSign: { height: 15, marginRight: 3, marginTop: 28, width: 15 },
  // The input extends under the title, so that a tap on the title focuses it too.
  input: {
    ...textStyle('large-semiBold-headingBlack'),
    flex: 1,
    minHeight: 50,
    minWidth: 0,
    padding: 0,
    paddingTop: 20,
  },
  lines: { lineHeight: 22, paddingBottom: 4, paddingTop: 24, textAlignVertical: 'top' },
  listTitle: { ...textStyle('headerTitle-bold-headingBlack'), minHeight: 56 },
  notes: { flexDirection: 'row', gap: 12, justifyContent: 'flex-end', paddingTop: 4 },
  error: { ...textStyle('medium-medium-inputErrorRed'), flex: 1 },
});
