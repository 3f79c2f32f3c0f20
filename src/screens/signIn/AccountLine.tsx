import { StyleSheet } from 'react-native';
import { Text } from '@/core/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/PressArea';

interface Props {
  question: string;
  /** What a press does about it. */
  action: string;
  onPress: () => void;
  testID?: string;
}

/** The way between signing in and signing up. */
export const AccountLine = ({ question, action, onPress, testID }: Props) => (
  <PressArea onPress={onPress} style={styles.line} testID={testID}>
    <Text style={styles.text}>
      {question}
      <Text style={textStyle('large-semiBold-black')}>{action}</Text>
    </Text>
  </PressArea>
);

const styles = StyleSheet.create({
  line: { justifyContent: 'center', minHeight: 44, paddingHorizontal: CorValues.padding },
  text: { ...textStyle('large-light-black'), textAlign: 'center' },
});
