import type { ReactNode } from 'react';
import { StyleSheet, type TextInputProps, View } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { withoutFocusRing } from '../browserStyles';

/** The part of a `TextInput` change event that callers read. */
export interface TextChange {
  nativeEvent: { text: string };
}

type PassedOn =
  'keyboardType' | 'maxLength' | 'onSubmitEditing' | 'returnKeyType' | 'secureTextEntry' | 'testID';

interface Props extends Pick<TextInputProps, PassedOn> {
  /** Shown above the text, or as the placeholder while the field is empty. */
  label: string;
  value: string;
  onChange: (event: TextChange) => void;
  /** Rendered to the right of the text. */
  children?: ReactNode;
}

/** A plain underlined text field. */
export const PlainField = ({ label, children, ...input }: Props) => (
  <View>
    <Text aria-hidden style={styles.label}>
      {input.value === '' ? '' : label}
    </Text>
    <View style={styles.line}>
      <TextInput
        {...input}
        aria-label={label}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        placeholder={label}
        placeholderTextColor={colours.darkGrey}
        style={[styles.input, withoutFocusRing]}
      />
      {children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  label: { ...textStyle('medium-regular-darkGrey'), height: 20 },
  line: {
    alignItems: 'center',
    borderBottomColor: colours.iconGrey,
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
  },
  input: { ...textStyle('large-regular-black'), flex: 1, minHeight: 44, minWidth: 0, padding: 0 },
});
