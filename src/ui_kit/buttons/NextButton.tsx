import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colours } from '@/core/theme';
import { MainButton, type MainButtonProps } from './MainButton';

interface Props extends MainButtonProps {
  style?: StyleProp<ViewStyle>;
}

/** The main button inside a form. */
export function NextButton({ style, ...button }: Props) {
  return (
    <View style={[styles.box, style]}>
      <MainButton
        {...button}
        border={colours.darkGrey}
        ink={colours.darkGrey}
        titleStyle="extraLarge-semiBold-headingBlack"
      />
    </View>
  );
}

const styles = StyleSheet.create({ box: { backgroundColor: colours.white } });
