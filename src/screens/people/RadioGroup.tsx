import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props {
  /** Accessibility label; not displayed. */
  label: string;
  options: readonly string[];
  chosen: string;
  onChoose: (option: string) => void;
}

export const RadioGroup = ({ label, options, chosen, onChoose }: Props) => (
  <View aria-label={label} role="radiogroup">
    {options.map((option) => (
      <Touchable
        aria-checked={option === chosen}
        key={option}
        onPress={() => onChoose(option)}
        role="radio"
        style={styles.option}
      >
        <View style={styles.ring}>{option === chosen && <View style={styles.dot} />}</View>
        <Text style={styles.text}>{option}</Text>
      </Touchable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  option: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
  },
  ring: {
    alignItems: 'center',
    borderColor: colours.headingBlack,
    borderRadius: 12,
    borderWidth: 1,
    height: 24,
    justifyContent: 'center',
    width: 24,
  },
  dot: { backgroundColor: colours.headingBlack, borderRadius: 8, height: 16, width: 16 },
  text: { ...textStyle('large-regular-headingBlack'), flex: 1 },
});
