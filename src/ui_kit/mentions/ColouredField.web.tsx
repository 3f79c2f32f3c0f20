import { useContext, useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextInstance, type TextStyle, View } from 'react-native';
import { AreFieldsLocked, lockedField, Text, TextInput } from '@/core/text/Text';
import { colours } from '@/core/theme';
import type { ColouredFieldProps } from './ColouredField';

/**
 * A browser's text area has only one colour. So its text is transparent, and the coloured runs are
 * rendered behind it with the same layout and scroll offset. The runs also set the field's height.
 */
export function ColouredField({ runs, inputRef, style, ...field }: ColouredFieldProps) {
  const isLocked = useContext(AreFieldsLocked);
  const behind = useRef<TextInstance>(null);
  const follow = () => scrollAlike(inputRef.current, behind.current);
  useLayoutEffect(follow);
  // A browser that translates the page would replace the runs' texts, and React could not remove
  // them. React Native for Web drops this attribute.
  useLayoutEffect(() => {
    (behind.current as unknown as HTMLElement).translate = false;
  }, []);

  return (
    <View style={styles.field}>
      <Text
        aria-hidden
        ref={behind}
        selectable={false}
        style={[style, styles.behind, isLocked && lockedField]}
      >
        {runs}
        {/* Unlike a text area, a `Text` shows an empty last line only with this newline. */}
        {'\n'}
      </Text>
      <TextInput
        {...field}
        multiline
        onScroll={follow}
        ref={inputRef}
        style={[style, StyleSheet.absoluteFill, invisible]}
      />
    </View>
  );
}

function scrollAlike(field: unknown, runs: unknown) {
  if (field instanceof Element && runs instanceof Element) runs.scrollTop = field.scrollTop;
}

const invisible = {
  caretColor: colours.headingBlack,
  color: 'transparent',
  scrollPaddingBlock: 12,
  // A scroll bar would make the input's lines narrower than those of the runs behind it.
  scrollbarWidth: 'none',
} as TextStyle;

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1 },
  behind: { overflow: 'hidden' },
});
