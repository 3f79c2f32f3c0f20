import { useRef } from 'react';
import {
  type ColorValue,
  Keyboard,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  View,
  type ViewStyle,
} from 'react-native';
import { TextInput } from '@/core/text/Text';
import { CorValues, colours, type TextStyleKey, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  /** The result of `useSearchText`. With `settle`, the return key is a search key. */
  search: { text: string; changeText: (text: string) => void; settle?: () => void };
  /** Also the label for screen readers. */
  placeholder: string;
  /** Called after the clear button has emptied the field. */
  onCleared?: () => void;
  maxLength?: number;
  radius?: number;
  font?: TextStyleKey;
  placeholderColour?: ColorValue;
  style?: StyleProp<ViewStyle>;
}

/** A search input with a magnifying glass and a clear button. */
export function SearchField({
  search: { text, changeText, settle },
  placeholder,
  onCleared,
  maxLength = 500,
  radius = 8,
  font = 'large-medium-black',
  placeholderColour = colours.textGrey,
  style,
}: Props) {
  const input = useRef<TextInputInstance>(null);
  const clear = () => {
    // The clear button is about to unmount, and the focus would be lost with it.
    input.current?.focus();
    changeText('');
    onCleared?.();
  };
  const submit = () => {
    Keyboard.dismiss();
    settle?.();
  };
  const rounded = { borderRadius: radius };

  return (
    <View style={[styles.bar, rounded, style]}>
      <View style={styles.icon}>
        <ScaledIcon size={0.9} source={images['final-images/search-icon-black.png']} />
      </View>
      <TextInput
        aria-label={placeholder}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        maxLength={maxLength}
        onChangeText={changeText}
        onSubmitEditing={submit}
        placeholder={placeholder}
        placeholderTextColor={placeholderColour}
        ref={input}
        returnKeyType={settle ? 'search' : 'default'}
        role="searchbox"
        style={[textStyle(font), styles.input, text === '' && styles.withoutCross, rounded]}
        value={text}
      />
      {text !== '' && (
        <Touchable
          aria-label="Clear search"
          // Small on the left, where a tap should place the cursor at the end of the text.
          hitSlop={{ bottom: 50, left: 16, right: 50, top: 50 }}
          onPress={clear}
          role="button"
          style={styles.clear}
        >
          <ScaledIcon
            size={CorValues.searchIconSize}
            source={images['final-images/cross-icon-icongrey.png']}
          />
        </Touchable>
      )}
    </View>
  );
}

const over = { bottom: 0, justifyContent: 'center', position: 'absolute', top: 0 } as const;

const styles = StyleSheet.create({
  // `overflow` keeps the clear button's `hitSlop` from taking touches outside the bar.
  bar: { backgroundColor: colours.backgroundGrey, flexDirection: 'row', overflow: 'hidden' },
  icon: { ...over, left: 12 },
  // The input fills the bar, so that its focus ring surrounds the whole bar.
  input: { flex: 1, minHeight: 44, paddingHorizontal: 44 },
  withoutCross: { paddingRight: 12 },
  clear: { ...over, right: 16 },
});
