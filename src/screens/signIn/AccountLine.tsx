import { StyleSheet } from 'react-native';
import { useNarrowWindow } from '@/core/device/useNarrowWindow';
import { Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';

interface Props {
  question: string;
  /** The emphasised call to action after the question. */
  action: string;
  onPress: () => void;
  testID?: string;
}

/** The link that switches between signing in and signing up. */
export function AccountLine({ question, action, onPress, testID }: Props) {
  const size = useNarrowWindow() ? 'medium' : 'large';
  return (
    <PressArea onPress={onPress} style={styles.line} testID={testID}>
      <Text style={textStyle(`${size}-light-black`)}>
        {question}
        <Text style={textStyle(`${size}-semiBold-black`)}>{action}</Text>
      </Text>
    </PressArea>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', justifyContent: 'center', minHeight: 44 },
});
