import { StyleSheet } from 'react-native';
import { colours } from '@/core/theme';
import { PillButton, pillColours } from '../buttons/PillButton';

const styles = StyleSheet.create({
  pill: { borderWidth: 2, minHeight: 36, paddingHorizontal: 4, paddingVertical: 0 },
  button: { alignSelf: 'center', height: 40 },
});

/** Props that make a `PillButton` short enough for a person's row, with a full touch area. */
export const rowPill = {
  // On the web, `hitSlop` is measured from inside the border.
  hitSlop: { bottom: 6, top: 6 },
  style: styles.pill,
  titleStyle: 'regular-semiBold-darkGrey',
} as const;

interface Props {
  title: string;
  /** Without it the button is disabled and serves as a label. */
  onPress?: () => void;
  /** For an action that is already done, or that undoes something. */
  isOutlined?: boolean;
  isBusy?: boolean;
  width?: number;
}

const { darkGrey, followButtonYellow, white } = colours;
const filled = pillColours(followButtonYellow, darkGrey);
const outlined = pillColours(white, darkGrey, followButtonYellow);

/** A pill button at the end of a row: "Invite", "Promote", "Confirm". */
export const RowButton = ({ title, onPress, isOutlined = false, isBusy, width = 90 }: Props) => (
  <PillButton
    {...rowPill}
    colours={isOutlined ? outlined : filled}
    disabled={!onPress}
    loading={isBusy}
    onPress={onPress}
    style={[rowPill.style, styles.button, { width }]}
    title={title}
  />
);
