import { useContext } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

interface Props {
  edge: 'top' | 'bottom';
  colour: string;
}

/** Lies under the system's own bar; nothing where the system keeps its bar out of the window. */
export function SafeAreaStrip({ edge, colour }: Props) {
  const height = useContext(SafeAreaInsetsContext)?.[edge] ?? 0;
  return <View style={{ backgroundColor: colour, height }} />;
}
