import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { makeWordArrayWithText, mentionIn, type TaggedUserData } from '@/core/text/mentions';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { ColouredField, type ColouredFieldProps } from './ColouredField';

interface Props extends Pick<ColouredFieldProps, 'autoFocus' | 'placeholderTextColor' | 'testID'> {
  commentText: string;
  taggedUserData: TaggedUserData;
  onChangeText: (text: string) => void;
  textInputRef: ColouredFieldProps['inputRef'];
  /** Also the label for screen readers. */
  placeholder: string;
  maxLength?: number;
  /** Called on focus. */
  scrollForTextBox?: () => void;
  /** The style of the box, which grows with its text up to the `height` or `maxHeight` set here. */
  style?: StyleProp<ViewStyle>;
  /** The font, and the padding around the text. */
  inputStyle?: StyleProp<TextStyle>;
}

/** A text input that shows mentions in blue. Its state comes from `useMentionDraft`. */
export function MentionTextInput({
  commentText,
  taggedUserData,
  textInputRef,
  maxLength = 400,
  placeholderTextColor = colours.grey,
  scrollForTextBox,
  style,
  inputStyle,
  ...field
}: Props) {
  const runs = makeWordArrayWithText(commentText).map((word, index) =>
    mentionIn(word, taggedUserData) ? (
      // biome-ignore lint/suspicious/noArrayIndexKey: the words have no other identity
      <Text key={index} style={styles.mention}>
        {word}
      </Text>
    ) : (
      word
    ),
  );

  return (
    <View style={[styles.box, style]}>
      <ColouredField
        {...field}
        aria-label={field.placeholder}
        inputRef={textInputRef}
        // An inserted mention may exceed the limit, and Android would truncate it.
        maxLength={Math.max(maxLength, commentText.length)}
        onFocus={scrollForTextBox}
        placeholderTextColor={placeholderTextColor}
        runs={runs}
        style={[styles.input, inputStyle]}
        value={commentText}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { backgroundColor: colours.backgroundGrey, borderRadius: CorValues.borderRadius },
  input: {
    ...textStyle('large-regular-headingBlack'),
    borderRadius: CorValues.borderRadius,
    flexGrow: 1,
    flexShrink: 1,
    lineHeight: 20,
    paddingHorizontal: CorValues.padding,
    paddingVertical: 12,
    textAlignVertical: 'top',
  },
  mention: { color: colours.linkBlue },
});
