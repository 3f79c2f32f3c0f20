import { Text } from '@/core/text/Text';
import { type TextStyleKey, textStyle } from '@/core/theme';

interface Props {
  text: string;
  maxLength: number;
  countStyle: TextStyleKey;
  limitStyle: TextStyleKey;
}

/** A text field's length and limit, such as "12 / 30". */
export function CharacterCount({ text, maxLength, countStyle, limitStyle }: Props) {
  return (
    <Text style={textStyle(limitStyle)}>
      <Text style={textStyle(countStyle)}>{text.length}</Text>
      {` / ${maxLength}`}
    </Text>
  );
}
