import type { StyleProp, TextStyle } from 'react-native';
import { Text } from '@/core/text/Text';

interface Props {
  time: string;
  style?: StyleProp<TextStyle>;
}

/**
 * A time that changes by itself, hidden from screen readers: its control says it when asked. Each
 * value gets a new view, because React Native makes VoiceOver start over when a text changes in
 * place, whatever it is reading.
 */
export const TimeText = ({ time, style }: Props) => (
  <Text aria-hidden key={time} style={style}>
    {time}
  </Text>
);
