import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';

export const GroupRules = ({ fullDescription }: { fullDescription?: string | null }) => (
  <View style={styles.rules}>
    <Text role="heading" style={textStyle('large-bold-black')}>
      Group Rules
    </Text>
    <View style={styles.line} />
    <Text style={styles.text}>{fullDescription}</Text>
  </View>
);

const styles = StyleSheet.create({
  rules: { gap: 12, paddingHorizontal: CorValues.padding, paddingVertical: 20 },
  line: { backgroundColor: colours.sectionBorderColor, height: 1 },
  text: { ...textStyle('large-regular-black'), lineHeight: 22 },
});
