import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/core/text/Text';
import { CorValues, textStyle } from '@/core/theme';
import { ContinueButton } from '@/ui_kit/buttons/ContinueButton';
import { PressArea } from '@/ui_kit/buttons/PressArea';
import { FloatingFoot } from '@/ui_kit/frames/FloatingFoot';
import { Form } from '@/ui_kit/frames/Form';
import { OnboardingTitle } from './OnboardingTitle';

type Button = Omit<ComponentProps<typeof ContinueButton>, 'style'>;

interface Props {
  title: string;
  description?: string;
  /** Pinned to the bottom, above the keyboard. */
  button?: Button;
  children?: ReactNode;
}

/** The layout of a sign-up step: a scrollable title and content above a button. */
export const StepFrame = ({ title, description, button, children }: Props) => (
  <Form foot={button && <ContinueButton {...button} style={styles.button} />}>
    <OnboardingTitle description={description} style={belowTitle} title={title} />
    {children}
  </Form>
);

interface FootProps extends Button {
  /** A link below the button. Its space is reserved, so the button stays when it appears. */
  link?: { title: string; isVisible: boolean; onPress: () => void };
}

/** The footer of a step with a list. The list fades out above it. */
export const ListFoot = ({ link, ...button }: FootProps) => (
  <FloatingFoot style={styles.foot}>
    <ContinueButton {...button} />
    {link && (
      <PressArea
        disabled={!link.isVisible}
        hitSlop={{ bottom: 10 }}
        onPress={link.onPress}
        style={styles.link}
      >
        <Text style={textStyle('large-semiBold-headingBlack')}>{link.isVisible && link.title}</Text>
      </PressArea>
    )}
  </FloatingFoot>
);

export const belowTitle = { marginBottom: CorValues.padding };

/**
 * Reserves space for a field's error message, so that the layout doesn't shift when one appears.
 */
export const fieldWithErrorSpace = { minHeight: 78 };

const styles = StyleSheet.create({
  button: { paddingBottom: CorValues.onBoardingPadding, paddingTop: CorValues.halfPadding },
  foot: { paddingBottom: CorValues.onBoardingPadding, paddingHorizontal: 0 },
  link: {
    alignSelf: 'center',
    height: 34,
    justifyContent: 'flex-end',
    paddingHorizontal: CorValues.padding,
  },
});
