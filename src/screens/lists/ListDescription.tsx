import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/PressArea';

const lineHeight = 20;

/** One line, and the rest for whoever asks for more. */
export function ListDescription({ text }: { text: string }) {
  const [multilineDesc, setMultilineDesc] = useState(false);
  const [readMoreOn, setReadMoreOn] = useState(false);
  const isCut = multilineDesc && !readMoreOn;

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // A phone rounds one line to its pixels, which may be a little more.
    if (nativeEvent.layout.height > lineHeight * 1.5) setMultilineDesc(true);
  };

  return (
    <PressArea
      aria-expanded={multilineDesc ? readMoreOn : undefined}
      disabled={!multilineDesc}
      onLayout={measure}
      onPress={() => setReadMoreOn(!readMoreOn)}
      style={styles.block}
    >
      <Text numberOfLines={isCut ? 1 : undefined} style={styles.text}>
        {text}
        {readMoreOn && <Text style={styles.toggle}> less</Text>}
      </Text>
      {isCut && <Text style={styles.toggle}>more</Text>}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', gap: 4, paddingHorizontal: CorValues.padding },
  text: { ...textStyle('large-regular-headingBlack'), flex: 1, lineHeight },
  toggle: { ...textStyle('large-bold-headingBlack'), lineHeight },
});
