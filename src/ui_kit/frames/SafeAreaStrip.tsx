import { View } from 'react-native';
import { useInsets } from '@/core/device/useInsets';

interface Props {
  edge: 'top' | 'bottom';
  colour: string;
}

/** Lies under the system's own bar; nothing where the system keeps its bar out of the window. */
export function SafeAreaStrip({ edge, colour }: Props) {
  const height = useInsets()[edge];
  return <View style={{ backgroundColor: colour, height }} />;
}
