/*
 * Draws a Save button from two flags, without state of its own: a spinner while saving, otherwise
 * text coloured by validity.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';

interface Props {
  isValid: boolean;
  /**
   * Changes the look and `aria-busy` but doesn't disable the button, which depends on `isValid`
   * alone.
   */
  isSaving: boolean;
  onPress: () => void;
}

/**
 * The fixed label keeps the button's name when the spinner replaces the text.
 */
export const SaveButton = ({ isValid, isSaving, onPress }: Props) => (
  <Touchable
    aria-busy={isSaving}
    aria-label="Save"
    disabled={!isValid}
    hitSlop={8}
    onPress={onPress}
    role="button"
    style={styles.button}
    testID="save-profile-changes"
  >
    {isSaving ? (
      <ActivityIndicator color={colours.inputBorderBlue} />
    ) : (
      <Text style={isValid ? styles.enabled : styles.disabled}>Save</Text>
    )}
  </Touchable>
);

/**
 * The minimum size keeps the press area from shrinking around the spinner.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'flex-end', justifyContent: 'center', minHeight: 44, minWidth: 44 },
  enabled: textStyle('extraLarge-semiBold-inputBorderBlue'),
  disabled: textStyle('extraLarge-semiBold-iconGrey'),
});
