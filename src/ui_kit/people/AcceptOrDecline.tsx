import { type ImageRequireSource, StyleSheet, View } from 'react-native';
import { PressArea } from '../buttons/PressArea';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';
import { RowButton } from './RowButton';

interface Props {
  title: string;
  onAnswer: (isAccepted: boolean) => void;
  bin?: ImageRequireSource;
  /** The width of the accept button. */
  width?: number;
  isBusy?: boolean;
}

/** The accept and decline buttons in the row of a follow request or a join request. */
export const AcceptOrDecline = ({
  onAnswer,
  bin = images['final-images/trash-icon.png'],
  ...pill
}: Props) => (
  <View style={styles.both}>
    <RowButton {...pill} onPress={() => onAnswer(true)} />
    <PressArea
      aria-label="Delete"
      hitSlop={{ left: 6, right: 8 }}
      onPress={() => onAnswer(false)}
      style={styles.decline}
    >
      <ScaledIcon source={bin} />
    </PressArea>
  </View>
);

const styles = StyleSheet.create({
  both: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  decline: { alignItems: 'center', justifyContent: 'center', minHeight: 44, width: 30 },
});
