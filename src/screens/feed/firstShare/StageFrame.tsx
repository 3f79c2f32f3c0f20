import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, type TextStyleKey, textStyle } from '@/core/theme';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import type { MainButtonProps } from '@/ui_kit/buttons/MainButton';
import { Form } from '@/ui_kit/frames/Form';
import { BackArrow } from '@/ui_kit/headers/BackArrow';
import { images } from '@/ui_kit/images/images';
import { ScaledIcon } from '@/ui_kit/images/ScaledIcon';

// Not used by the app yet.

interface Props {
  title: string;
  titleStyle: TextStyleKey;
  onBack?: () => void;
  /** Fixed below the title; doesn't scroll. */
  head?: ReactNode;
  button?: MainButtonProps;
  /** The scrolling content. */
  children: ReactNode;
}

/** The layout shared by both stages of the sheet. */
export const StageFrame = ({ title, titleStyle, onBack, head, button, children }: Props) => (
  <>
    <View style={styles.head}>
      <View style={styles.titleRow}>
        {onBack && <BackArrow hitSlop={20} maxSize={15} onBack={onBack} style={styles.back} />}
        <ScaledIcon source={images['final-images/share-popup/share-externally-icon.png']} />
        <Text role="heading" style={textStyle(titleStyle)}>
          {title}
        </Text>
      </View>
      {head}
    </View>
    <Form foot={button && <ContinueButton {...button} canContinue style={styles.foot} />}>
      {children}
    </Form>
  </>
);

const { halfPadding, padding } = CorValues;

const styles = StyleSheet.create({
  head: { gap: padding, paddingBottom: 12, paddingHorizontal: padding },
  titleRow: { alignItems: 'center', flexDirection: 'row', gap: halfPadding },
  back: { marginRight: halfPadding },
  foot: { padding, paddingTop: halfPadding },
});
