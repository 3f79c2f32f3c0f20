import { useRef } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { TextInput } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { images } from '@/ui_kit/images/ImageRegistry';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';
import { PressArea } from '@/ui_kit/PressArea';

interface Props {
  text: string;
  onChange: (text: string) => void;
}

/** Searches among the episodes of a show. */
export function ShowSearchField({ text, onChange }: Props) {
  const input = useRef<TextInputInstance>(null);
  const clear = () => {
    // The cross goes, and would take the focus with it.
    input.current?.focus();
    onChange('');
  };

  return (
    <View style={styles.band}>
      <View style={styles.box}>
        <View style={styles.glass}>
          <ScaledIcon size={0.85} source={images['final-images/search-icon-black.png']} />
        </View>
        <TextInput
          aria-label="Search Show"
          autoCapitalize="none"
          autoComplete="off"
          autoCorrect={false}
          maxLength={100}
          onChangeText={onChange}
          placeholder="Search Show"
          placeholderTextColor={colours.buttonGrey}
          ref={input}
          returnKeyType="search"
          role="searchbox"
          style={styles.input}
          value={text}
        />
        {text !== '' && (
          <PressArea
            aria-label="Clear search"
            // The field beside it keeps its own touches.
            hitSlop={{ top: 50, right: 50, bottom: 50 }}
            onPress={clear}
            style={styles.cross}
          >
            <ScaledIcon
              size={CorValues.searchIconSize}
              source={images['final-images/cross-icon-icongrey.png']}
            />
          </PressArea>
        )}
      </View>
    </View>
  );
}

const { padding } = CorValues;
const over = { bottom: 0, justifyContent: 'center', position: 'absolute', top: 0 } as const;

const styles = StyleSheet.create({
  band: { backgroundColor: colours.white, padding },
  box: { backgroundColor: colours.backgroundGrey, borderRadius: 8, flexDirection: 'row' },
  glass: { ...over, left: 12 },
  input: {
    ...textStyle('regular-light-headingBlack'),
    borderRadius: 8,
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 44,
  },
  cross: { ...over, paddingHorizontal: padding, right: 0 },
});
