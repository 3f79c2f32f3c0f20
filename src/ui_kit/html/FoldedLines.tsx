import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues } from '@/core/theme';
import { PressArea } from '../buttons/PressArea';

interface Props {
  text: string;
  /** The number of lines shown while collapsed. */
  lines: number;
  isExpanded: boolean;
  onToggle: () => void;
  font: TextStyle;
  /** The style of "more" and "less". */
  toggleFont: TextStyle;
}

const lineHeight = 20;

/** Plain text that is collapsed to its first lines, with a "more" toggle if it is longer. */
export const FoldedLines = (props: Props) => <MeasuredLines key={props.text} {...props} />;

function MeasuredLines({ text, lines, isExpanded, onToggle, font, toggleFont }: Props) {
  const [isLong, setLong] = useState(false);
  const limit = isLong ? lines : lines + 1;
  const toggle = [toggleFont, styles.line];

  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    // Half a line of tolerance: native platforms round line heights up to whole pixels.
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
