import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Chip, type ChipLook } from './Chip';

interface Props<Key extends string> {
  /** The chips' texts by their keys, in the order to show. */
  labels: Record<Key, string>;
  /** In the order of choosing. A key without a chip stays among them. */
  selected: readonly NoInfer<Key>[];
  onChange: (selected: Key[]) => void;
  look: ChipLook;
  style?: StyleProp<ViewStyle>;
}

/** Words to choose any number of, in lines that wrap. */
export function Chips<Key extends string>({ labels, selected, onChange, look, style }: Props<Key>) {
  const toggle = (key: Key) =>
    onChange(
      selected.includes(key) ? selected.filter((other) => other !== key) : [...selected, key],
    );

  return (
    <View style={[styles.flow, style]}>
      {(Object.keys(labels) as Key[]).map((key) => (
        <Chip
          isSelected={selected.includes(key)}
          key={key}
          look={look}
          onPress={() => toggle(key)}
          title={labels[key]}
        />
      ))}
    </View>
  );
}

// The chips' own margins lie outside, so that they line up with the text above them.
const styles = StyleSheet.create({ flow: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 } });
