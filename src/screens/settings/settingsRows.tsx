/*
 * Builds the rows of the settings screens in layers. `Row` chooses between a button and a plain
 * view and draws the separator, the option and text rows fill it, and the arrow row is a text row
 * ending in an icon. Each layer takes the props it needs and passes the rest down, so `onPress`,
 * `isBusy` and `isLast` work on every kind of row.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, type TextStyleKey, textStyle } from '@/core/theme';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { ToggleSwitch } from '@/ui_kit/buttons/ToggleSwitch';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

export { SectionBand as SettingsSectionHeader } from '@/ui_kit/headers/SectionBand';

interface RowProps {
  /** Makes the whole row a button. */
  onPress?: () => void;
  /** Shows a spinner while the row's action is pending. */
  isBusy?: boolean;
  /** The last row of a section has no separator. */
  isLast?: boolean;
}

/**
 * `isBusy` has an effect only together with `onPress`, because the plain view draws no spinner.
 */
function Row({ onPress, isBusy, isLast, children }: RowProps & { children: ReactNode }) {
  // For the last row the second entry is false, which React Native skips in a style array.
  const style = [styles.row, !isLast && styles.ruled];
  return onPress ? (
    <PressArea aria-busy={isBusy} onPress={onPress} style={style}>
      {children}
      {isBusy && <ActivityIndicator color={colours.darkGrey} size="small" />}
    </PressArea>
  ) : (
    <View style={style}>{children}</View>
  );
}

interface OptionProps extends RowProps {
  /**
   * With a heading, the description becomes smaller text below it and the row gets vertical
   * padding. Without one, the description stands alone and also labels the switch.
   */
  heading?: string;
  description: string;
  /**
   * Read by the switch alone, so it has no effect without `onSwitch`.
   */
  isOn?: boolean;
  /** Adds a switch at the end of the row. */
  onSwitch?: (isOn: boolean) => void;
}

export const SettingsOptionRow = ({
  heading,
  description,
  isOn,
  onSwitch,
  ...row
}: OptionProps) => (
  <Row {...row}>
    <View style={[styles.texts, heading && styles.tall]}>
      {heading && <Text style={textStyle('large-semiBold-headingBlack')}>{heading}</Text>}
      <Text style={heading ? styles.description : textStyle('regular-regular-headingBlack')}>
        {description}
      </Text>
    </View>
    {onSwitch && (
      <ToggleSwitch
        aria-label={heading ?? description}
        isActive={isOn}
        switchPressed={onSwitch}
        // The same id for every switch: their labels tell them apart.
        testID="auto-hide-episodes"
      />
    )}
  </Row>
);

interface LabelProps extends RowProps {
  label: string;
  /**
   * Replaces the default style of the label, for rows that need a different weight or colour.
   */
  font?: TextStyleKey;
  /** Rendered at the right end of the row. */
  children?: ReactNode;
}

/**
 * `children` is taken out of the rest because `Row` gets its own: the label first, then whatever
 * the caller supplies.
 */
export const SettingsTextRow = ({
  label,
  font = 'large-semiBold-headingBlack',
  children,
  ...row
}: LabelProps) => (
  <Row {...row}>
    <Text style={[textStyle(font), styles.texts]}>{label}</Text>
    {children}
  </Row>
);

/**
 * The icon between the tags overrides `children` from the spread props, so content passed by a
 * caller wouldn't appear.
 */
export const SettingsArrowRow = (row: LabelProps) => (
  <SettingsTextRow {...row}>
    <ScaledIcon source={images['final-images/misc/forward_arrow.png']} />
  </SettingsTextRow>
);

/**
 * `flex: 1` on `texts` pushes a switch, icon or spinner to the right end. `minHeight` sets a lower
 * limit, so rows with a heading or wrapped text can still grow.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: CorValues.padding,
    marginHorizontal: CorValues.padding,
    minHeight: 52,
  },
  ruled: {
    borderBottomColor: colours.sectionBorderColor,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1 },
  tall: { gap: 4, paddingVertical: CorValues.padding },
  description: { ...textStyle('medium-regular-darkTextGrey'), lineHeight: 19 },
});
