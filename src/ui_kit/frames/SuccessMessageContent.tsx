import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, colours, textStyle } from '@/core/theme';
import { NextButton } from '../buttons/NextButton';
import { badge } from '../CommonStyles';
import { images } from '../images/images';
import { ScaledIcon } from '../images/ScaledIcon';

interface Props {
  title: string;
  description: string;
  continuePressed: () => void;
}

/** A success message with a "Continue" button, which fills a page below its header. */
export const SuccessMessageContent = ({ title, description, continuePressed }: Props) => (
  <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.page}>
    <View style={styles.above} />
    <View style={styles.message}>
      <View style={styles.badge}>
        <ScaledIcon size={0.9} source={images['final-images/thumbsup-icon.png']} />
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
    </View>
    <NextButton buttonText="Continue" canContinue onNext={continuePressed} />
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { backgroundColor: colours.white, flexGrow: 1, padding: CorValues.padding },
  // On a small phone this spacer shrinks to leave room for the button.
  above: { flexGrow: 1, maxHeight: 150 - CorValues.padding },
  message: { alignItems: 'center', flexGrow: 1, gap: 12, paddingBottom: CorValues.padding },
  badge: { ...badge(70), backgroundColor: colours.emailIconColour, marginBottom: 8 },
  title: { ...textStyle('titleSize-semiBold-headingBlack'), textAlign: 'center' },
  description: { ...textStyle('large-regular-black'), lineHeight: 22, textAlign: 'center' },
});
