import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { PillButton, pillColours } from '../buttons/PillButton';
import { rowPill } from './rowPill';

interface Props {
  onUnBlock?: () => void;
  buttonText?: string;

  // Not used by the app yet.

  style?: StyleProp<ViewStyle>;
}

/** The caller sends the request and sets the text to "Unblocking", which adds a spinner. */
export const UnblockButton = ({ onUnBlock, buttonText = '', style }: Props) => (
  <View style={[styles.box, style]}>
    <PillButton {...rowPill} colours={buttonColours} onPress={onUnBlock} title={buttonText}>
      {buttonText === 'Unblocking' && (
        <ActivityIndicator color={buttonColours.spinner} size="small" style={styles.spinner} />
      )}
    </PillButton>
  </View>
);

const buttonColours = pillColours(colours.introduceIconColour, colours.darkGrey);

const styles = StyleSheet.create({
  box: {
    backgroundColor: colours.white,
    justifyContent: 'center',
    maxHeight: 40,
    // Leaves room for the name in a narrow window.
    maxWidth: '40%',
    width: 140,
  },
  spinner: { marginLeft: 4 },
});
