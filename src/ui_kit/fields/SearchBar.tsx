import { useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { dispatch } from '@/core/store';
import { TextInput } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { clearGroupSearch } from '@/state/discovery/SearchActionCreators';
import { Touchable } from '../buttons/Touchable';
import { images } from '../images/ImageRegistry';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  /** What is searched, such as "podcasts". */
  active?: string;
  value?: string;
  /** The first one given is kept, so that the input's handler stays the same. */
  onChangeText: (text: string) => void;
  /** With it, the keyboard offers to search. */
  onSearchButtonPressed?: () => void;
  setBorderRadius?: number;
  disableBorderWidth?: boolean;
}

export function SearchBar({
  active = '',
  value = '',
  onChangeText,
  onSearchButtonPressed,
  setBorderRadius = CorValues.borderRadiusPill,
  disableBorderWidth = false,
}: Props) {
  const [changeText] = useState(() => onChangeText);
  const input = useRef<TextInputInstance>(null);
  const clear = () => {
    // The button goes, and would take the focus with it.
    input.current?.focus();
    changeText('');
    dispatch(clearGroupSearch());
  };
  const rounded = { borderRadius: setBorderRadius };

  return (
    <View style={[styles.bar, rounded, !disableBorderWidth && styles.border]}>
      <View style={styles.icon}>
        <ScaledIcon size={0.9} source={images['final-images/search-icon-black.png']} />
      </View>
      <TextInput
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        maxLength={500}
        onChangeText={changeText}
        onSubmitEditing={() => onSearchButtonPressed?.()}
        placeholder={`Search ${active}`}
        placeholderTextColor={colours.textGrey}
        ref={input}
        returnKeyType={onSearchButtonPressed ? 'search' : 'default'}
        role="searchbox"
        style={[styles.input, rounded]}
        value={value}
      />
      {value !== '' && (
        <Touchable
          aria-label="Clear search"
          // At its left ends the text, where a press puts the cursor.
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
  // What lies beyond the bar keeps its own touches.
  bar: {
    backgroundColor: colours.backgroundGrey,
    flexDirection: 'row',
    marginBottom: 5,
    marginTop: 15,
    overflow: 'hidden',
  },
  border: { borderColor: colours.headingBlack, borderWidth: StyleSheet.hairlineWidth },
  icon: { ...over, left: 12 },
  // It fills the bar, so that its ring goes round it.
  input: { ...textStyle('large-medium-black'), flex: 1, minHeight: 44, paddingHorizontal: 44 },
  clear: { ...over, right: 16 },
});
