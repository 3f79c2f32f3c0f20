import { ActivityIndicator, StyleSheet } from 'react-native';
import { Text } from '@/core/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/PressArea';

interface Props {
  title: string;
  fill: string;
  isBusy?: boolean;
  /** For a button that is on or off. */
  isPressed?: boolean;
  onPress: () => void;
}

/** A button under what a show is. It can be pressed while it is busy too. */
export const HeaderPill = ({ title, fill, isBusy = false, isPressed, onPress }: Props) => (
  <PressArea
    aria-busy={isBusy}
    aria-label={title}
    aria-pressed={isPressed}
    hitSlop={2}
    onPress={onPress}
    style={[styles.pill, { backgroundColor: fill }]}
  >
    {isBusy ? (
      <ActivityIndicator color={colours.buttonGrey} size="small" />
    ) : (
      <Text style={styles.title}>{title}</Text>
    )}
  </PressArea>
);

const { padding } = CorValues;

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    borderColor: colours.splashYellow,
    borderRadius: 2 * padding,
    borderWidth: 2,
    height: 40,
    justifyContent: 'center',
    marginTop: padding,
    minWidth: '48%',
    paddingHorizontal: 8,
  },
  title: textStyle('medium-bold-headingBlack'),
});
