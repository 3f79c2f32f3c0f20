import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';

interface Props {
  text: string;
  /** How many are shown while it is folded. */
  lines: number;
  isExpanded: boolean;
  onToggle: () => void;
  font: TextStyle;
  /** Of "more" and "less". */
  toggleFont: TextStyle;
}

const lineHeight = 20;

/** The first lines of a plain text, and the rest for whoever asks for more. */
export const FoldedLines = (props: Props) => <MeasuredLines key={props.text} {...props} />;

function MeasuredLines({ text, lines, isExpanded, onToggle, font, toggleFont }: Props) {
  const [isLong, setLong] = useState(false);
  const limit = isLong ? lines : lines + 1;
  const toggle = [toggleFont, styles.line];

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // A phone rounds lines to its pixels, which may be a little more.
    if (nativeEvent.layout.height > lineHeight * (lines + 0.5)) setLong(true);
  };

  return (
    <PressArea
      aria-expanded={isLong ? isExpanded : undefined}
      disabled={!isLong}
      onLayout={measure}
      onPress={onToggle}
      style={styles.block}
    >
      <Text numberOfLines={isExpanded ? undefined : limit} style={[font, styles.line, styles.text]}>
        {text}
        {isLong && isExpanded && <Text style={toggle}> less</Text>}
      </Text>
      {isLong && !isExpanded && <Text style={toggle}>more</Text>}
    </PressArea>
  );
}

const styles = StyleSheet.create({
  block: {
    alignItems: 'flex-end',
    flexDirection: 'row',
    gap: 4,
    paddingHorizontal: CorValues.padding,
  },
  line: { lineHeight },
  text: { flex: 1 },
});
