/*
 * Renders the heading of a step and, under it, an optional description. An empty or omitted
 * description renders no text element at all, so its top margin takes no space either. `memo` only
 * saves work while the caller passes the same `style` reference.
 */
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';

interface Props {
  title?: string;
  description?: string;
  style?: StyleProp<ViewStyle>;
}

/** The title and description at the top of each sign-up step. */
export const OnboardingTitle = memo(function OnboardingTitle({
  title = '',
  description = '',
  style,
}: Props) {
  return (
    <View style={style}>
      <Text role="heading" style={textStyle('onboardingTitle-bold-headingBlack')}>
        {title}
      </Text>
      {description !== '' && <Text style={styles.description}>{description}</Text>}
    </View>
  );
});

const styles = StyleSheet.create({
  description: {
    ...textStyle('onboardingDescription-medium-headingBlack'),
    lineHeight: 25,
    marginTop: CorValues.padding,
  },
});
