import type { ComponentProps } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import type { PodcastSearchResult } from '@/server/directorySearch';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { sidePadding } from '@/ui_kit/CommonStyles';
import { Cover } from '@/ui_kit/tiles/Cover';

interface Props {
  heading?: string;
  show: PodcastSearchResult;
  texts: string[];
  button: ComponentProps<typeof ContinueButton>;
}

const coverSize = 120;

/** The show being claimed, with explanatory text and a continue button. */
export const ClaimedShow = ({ heading, show, texts, button }: Props) => (
  <>
    <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content}>
      {heading && (
        <Text role="heading" style={styles.heading}>
          {heading}
        </Text>
      )}
      <View style={styles.show}>
        <Cover
          borderRadius={CorValues.borderRadius}
          resizeMode="cover"
          size={coverSize}
          uri={show.image}
        />
        <Text style={styles.title}>{show.title}</Text>
      </View>
      {texts.map((text) => (
        <Text key={text} style={styles.text}>
          {text}
        </Text>
      ))}
    </ScrollView>
    <ContinueButton canContinue style={styles.foot} {...button} />
  </>
);

const styles = StyleSheet.create({
  content: {
    ...sidePadding,
    alignItems: 'center',
    flexGrow: 1,
    gap: CorValues.padding,
    justifyContent: 'center',
    paddingVertical: CorValues.padding,
  },
  heading: { ...textStyle('headerTitle-bold-headingBlack'), textAlign: 'center' },
  show: { gap: CorValues.halfPadding, marginVertical: CorValues.halfPadding, width: coverSize },
  title: { ...textStyle('regular-semiBold-black'), textAlign: 'center' },
  text: { ...textStyle('large-regular-headingBlack'), lineHeight: 22, textAlign: 'center' },
  foot: { ...sidePadding, paddingBottom: CorValues.padding, paddingTop: CorValues.halfPadding },
});
