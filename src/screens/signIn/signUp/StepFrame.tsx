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
  /** At the foot; it rides on the keyboard. */
  button?: Button;
  children?: ReactNode;
}

/** A step: its title and content, which scroll where they must, over its button. */
export const StepFrame = ({ title, description, button, children }: Props) => (
  <Form foot={button && <ContinueButton {...button} style={styles.button} />}>
    <OnboardingTitle description={description} style={belowTitle} title={title} />
    {children}
  </Form>
);

interface FootProps extends Button {
  /** Under the button. Null keeps its room, so that the button stays put when it comes. */
  link?: { title: string; onPress: () => void } | null;
}

/** For a step that is a list, which fades away above it. */
export const ListFoot = ({ link, ...button }: FootProps) => (
  <FloatingFoot style={styles.foot}>
    <ContinueButton {...button} />
    {link !== undefined && (
      <PressArea
        disabled={!link}
        hitSlop={{ bottom: 10 }}
        onPress={link?.onPress}
        style={styles.link}
      >
        <Text style={textStyle('large-semiBold-headingBlack')}>{link?.title}</Text>
      </PressArea>
    )}
  </FloatingFoot>
);

export const belowTitle = { marginBottom: CorValues.padding };

/** For a field, with room for what may be wrong: nothing moves when it is said. */
export const fieldRoom = { minHeight: 78 };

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
