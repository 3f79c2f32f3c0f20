import { View } from 'react-native';
import { useInsets } from '@/core/device/useInsets';

interface Props {
  edge: 'top' | 'bottom';
  colour: string;
}

/** Fills the safe-area inset behind a system bar. Zero height if the bar is outside the window. */
export function SafeAreaStrip({ edge, colour }: Props) {
  const height = useInsets()[edge];
  return <View style={{ backgroundColor: colour, height }} />;
}
