/*
 * Lays out an icon, a title and one exit button in a line of fixed height. The pages supply the
 * exit's label, icon and action, so the same header can close the menu or go back a page.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';

interface Props {
  icon: ReactNode;
  title: string;
  /** The close or back button at the right end. */
  exit: { label: string; icon: ReactNode; onPress: () => void };
}

/** The header of a page of the share menu. */
export const PanelHeading = ({ icon, title, exit }: Props) => (
  <View style={styles.line}>
    {icon}
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <PressArea aria-label={exit.label} hitSlop={CorValues.padding} onPress={exit.onPress}>
      {exit.icon}
    </PressArea>
  </View>
);

/**
 * The title's `flex: 1` takes up the free width, which pushes the exit button to the right end.
 */
const styles = StyleSheet.create({
  line: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    height: 56,
    paddingHorizontal: CorValues.padding,
  },
  title: { ...textStyle('21-bold-black'), flex: 1 },
});
