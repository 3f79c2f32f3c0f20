import { StyleSheet, View } from 'react-native';
import { Chip, type ChipLook } from './Chip';

interface Props<Key extends string> {
  /** The chips' labels by key, in display order. */
  labels: Record<Key, string>;
  /** In the order of selection. Keys without a chip are preserved. */
  selected: readonly NoInfer<Key>[];
  onChange: (selected: Key[]) => void;
  look: ChipLook;
}

/** A multi-select group of chips that wraps onto several lines. */
export function Chips<Key extends string>({ labels, selected, onChange, look }: Props<Key>) {
  const toggle = (key: Key) =>
    onChange(
      selected.includes(key) ? selected.filter((other) => other !== key) : [...selected, key],
    );

  return (
    <View style={styles.flow}>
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

// The negative margin cancels the chips' own, so that they line up with the text above.
const styles = StyleSheet.create({ flow: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 } });
