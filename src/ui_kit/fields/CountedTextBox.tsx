import type { Ref } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  View,
  type ViewStyle,
} from 'react-native';
import { showWarning } from '@/core/logging';
import { TextInput } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { autoGrow } from '../browserStyles';
import { CharacterCount } from './CharacterCount';

interface Props {
  value?: string;
  onChange?: (text: string) => void;
  maxLength?: number;
  placeholder?: string;
  /** Turns off auto-capitalisation and autocomplete. */
  isPlain?: boolean;

  // Not used by the app yet.

  placeholderTextColor?: string;
  /** A ref to the input, for focusing it. */
  onTextInputRef?: Ref<TextInputInstance>;
  style?: StyleProp<ViewStyle>;
}

/** A multiline text input with a character count. */
export function CountedTextBox({
  value = '',
  onChange = () => showWarning('@ReviewText: No Function Provided'),
  maxLength = 200,
  placeholder = '',
  placeholderTextColor = colours.darkGrey,
  isPlain = false,
  onTextInputRef,
  style,
}: Props) {
  return (
    <View style={[styles.box, style]}>
      <TextInput
        {...(isPlain && { autoCapitalize: 'none', autoComplete: 'off' })}
        maxLength={maxLength}
        multiline
        onChangeText={onChange}
        placeholder={placeholder}
        placeholderTextColor={placeholderTextColor}
        ref={onTextInputRef}
        style={[styles.input, autoGrow]}
        value={value}
      />
      <View style={styles.count}>
        <CharacterCount
          countStyle="regular-regular-iconGrey"
          limitStyle="regular-regular-darkGrey"
          maxLength={maxLength}
          text={value}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    backgroundColor: colours.headerGrey,
    borderColor: colours.playGrey,
    borderRadius: CorValues.borderRadius / 2,
    borderWidth: StyleSheet.hairlineWidth,
  },
  input: {
    ...textStyle('large-regular-black'),
    lineHeight: 22,
    minHeight: 75 + 28,
    padding: 12,
    paddingBottom: 28,
    textAlignVertical: 'top',
  },
  count: { bottom: 6, pointerEvents: 'none', position: 'absolute', right: 12 },
});
