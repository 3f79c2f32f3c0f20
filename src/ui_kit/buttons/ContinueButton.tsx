import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { colours, textStyle } from '@/core/theme';
import { Touchable } from '@/core/touch/Touchable';
import { MainButton, type MainButtonProps } from './MainButton';

interface Props extends MainButtonProps {
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;

  // Not used by the app yet.

  /** If set, a "Skip For Now" link is shown below the button. */
  onSkip?: () => void;
}

/** The main button at the bottom of a page. */
export function ContinueButton({ onSkip, footer, style, ...button }: Props) {
  return (
    <View style={[styles.foot, style]}>
      <MainButton
        {...button}
        border={colours.buttonGrey}
        ink={colours.headingBlack}
        titleStyle="extraLarge-bold-white"
      />
      {onSkip && (
        <Touchable onPress={onSkip} role="button" style={styles.skip}>
          <Text style={textStyle('extraLarge-regular-headingBlack')}>Skip For Now</Text>
        </Touchable>
      )}
      {footer}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { alignItems: 'center', marginTop: 'auto' },
  skip: { justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 },
});
