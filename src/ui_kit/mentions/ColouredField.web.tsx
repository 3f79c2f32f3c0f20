import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, type TextInstance, type TextStyle, View } from 'react-native';
import { Text, TextInput } from '@/core/text/Text';
import { colours } from '@/core/theme';
import type { ColouredFieldProps } from './ColouredField';

/**
 * A browser's field has one colour. So its letters are invisible, and the runs lie behind it, set and
 * scrolled alike. They also give the field its height.
 */
export function ColouredField({ runs, inputRef, style, ...field }: ColouredFieldProps) {
  const behind = useRef<TextInstance>(null);
  const follow = () => scrollAlike(inputRef.current, behind.current);
  useLayoutEffect(follow);

  return (
    <View style={styles.field}>
      <Text aria-hidden ref={behind} selectable={false} style={[style, styles.behind]}>
        {runs}
        {/* A field shows an empty last line, a text only one that is ended. */}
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
  // A scroll bar would make the field's lines shorter than those behind it.
  scrollbarWidth: 'none',
} as TextStyle;

const styles = StyleSheet.create({
  field: { flexGrow: 1, flexShrink: 1 },
  behind: { overflow: 'hidden' },
});
