import { StyleSheet } from 'react-native';
import { CorValues, colours } from '@/core/theme';
import { PillButton } from '@/ui_kit/buttons/PillButton';

interface Props {
  title: string;
  fill: string;
  isBusy?: boolean;
  onPress: () => void;
}

/** A button in a show's header. Stays pressable while `isBusy`. */
export const HeaderPill = ({ title, fill, isBusy, onPress }: Props) => (
  <PillButton
    colours={{
      fill,
      title: colours.headingBlack,
      border: colours.splashYellow,
      spinner: colours.buttonGrey,
    }}
    hitSlop={{ bottom: 2, top: 2 }}
    loading={isBusy}
    onPress={onPress}
    style={styles.pill}
    title={title}
    titleStyle="medium-bold"
  />
);

const styles = StyleSheet.create({
  pill: { borderWidth: 2, marginTop: CorValues.padding, minHeight: 40, minWidth: '48%' },
});
