import { StyleSheet } from 'react-native';
import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { inlineButton, Text } from '@/core/text/Text';
import { textStyle } from '@/core/theme';
import * as AppManager from '@/services/AppManager';

/**
 * Links to the terms and the privacy policy. No-break spaces keep each link with the preceding
 * word.
 */
export function LegalLinks({ navigation }: { navigation: NavigationHandle }) {
  const open = (initial: 'terms' | 'privacy') =>
    AppManager.gotoPage(navigablePages.legal, { initial }, false, navigation);
  return (
    <Text style={styles.text} testID="legal">
      {'By creating an account you are agreeing to our\u00A0'}
      <Text onPress={() => open('terms')} role={inlineButton} style={styles.link}>
        terms of use
      </Text>
      {'\u00A0and\u00A0'}
      <Text onPress={() => open('privacy')} role={inlineButton} style={styles.link}>
        privacy policy.
      </Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { ...textStyle('medium-light-darkGrey'), lineHeight: 20, marginTop: 6 },
  link: textStyle('medium-semiBold-black'),
});
