/*
 * Renders a bottom sheet with a heading, a description and one row per choice. It keeps no state:
 * the caller decides whether it is visible, and a press only runs the `onPress` of its row. A
 * caller that wants the sheet gone after a press has to close it there, as `TipDialog` and
 * `TipJarServiceSheet` do.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { CommonStyles } from '@/ui_kit/CommonStyles';
import { BottomSheet } from '@/ui_kit/frames/BottomSheet';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

export interface SheetProps {
  visible: boolean;
  onClose: () => void;
}

interface Props extends SheetProps {
  heading: string;
  description: string;
  /**
   * `service` is both the label and the React key of its row, so it must be unique within the
   * list.
   */
  choices: { service: string; onPress: () => void }[];
}

/** A sheet to pick a payment service from. */
export const ServiceSheet = ({ heading, description, choices, ...sheet }: Props) => (
  <BottomSheet aria-label={heading} {...sheet}>
    <View style={styles.texts}>
      <Text role="heading" style={textStyle('headingLarge-bold-headingBlack')}>
        {heading}
      </Text>
      <Text style={styles.description}>{description}</Text>
    </View>
    {choices.map(({ service, onPress }) => (
      <PressArea key={service} onPress={onPress} style={CommonStyles.horizontalMenuItem}>
        <Text numberOfLines={1} style={styles.service}>
          {service}
        </Text>
        <ScaledIcon
          size={1.2 * CorValues.headerIconSize}
          source={images['final-images/ic_forward-small.png']}
        />
      </PressArea>
    ))}
  </BottomSheet>
);

/**
 * `flex: 1` gives the name the width that the icon leaves, and `numberOfLines` cuts a longer one.
 */
const styles = StyleSheet.create({
  texts: { gap: 8, paddingBottom: 20, paddingHorizontal: CorValues.padding },
  description: { ...textStyle('regular-regular-darkTextGrey'), lineHeight: 21 },
  service: { ...textStyle('extraLarge-semiBold-headingBlack'), flex: 1 },
});
